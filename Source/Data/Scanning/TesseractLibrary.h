#pragma once

namespace OlvexApp {

/// The functions of the library that reads letters. It is loaded on first use.
struct TesseractLibrary
{
    /// Throws when the library or one of its functions is missing.
    static const TesseractLibrary& Get();

    void* (*Create)();
    /// The engine, the folder with the trained data, and a language; 0 for a success.
    int (*Init3)(void*, const char*, const char*);
    /// The engine, its pixels, their width and height, the bytes of a pixel and those of a line.
    void (*SetImage)(void*, const void*, int, int, int, int);
    /// 0 for a success. The second argument is a progress monitor, or null.
    int (*Recognize)(void*, void*);
    /// The confidence of each word in order, and -1 at the end.
    int* (*AllWordConfidences)(void*);
    char* (*GetUTF8Text)(void*);
    void (*Clear)(void*);
    void (*DeleteIntArray)(const int*);
    void (*DeleteText)(const char*);
    void (*End)(void*);
    void (*Delete)(void*);

    /// If the library shares its work among several threads, it uses only the calling one from now on. That
    /// is no slower.
    void WorkAlone() const;

private:
    TesseractLibrary();

    void (*m_SetMaxActiveLevels)(int);
};

}
