/*
 * Binds to the text recognition library at run time: the constructor opens it and fills a table of
 * function pointers by their C names, and Get keeps that one table for the rest of the process. A
 * missing function throws, except for the thread setting, which WorkAlone skips when it is null.
 */
#include "Scanning/TesseractLibrary.h"

#include "Scanning/Tesseract.h"

#include <QLibrary>

namespace OlvexApp {

/// On desktops, the library's file name ends with its version.
static void Load(QLibrary& library)
{
    const QString name = QString::fromLatin1(Tesseract::LIB_NAME);
    for (const QString& file : {name, name + ".5"}) {
        library.setFileName(file);
        if (library.load()) return;
    }
    // The message tells why the last name tried, the one with the version, failed to load.
    throw Exception(library.errorString());
}

template <class Function>
static void Find(QLibrary& library, Function*& function, const char* name)
{
    function = reinterpret_cast<Function*>(library.resolve(name));
    if (!function) throw Exception(QStringLiteral("%1 lacks %2.").arg(library.fileName(), name));
}

TesseractLibrary::TesseractLibrary()
{
    // Leaving the scope doesn't unload the library, so the pointers stay valid after this object
    // is gone.
    QLibrary library;
    Load(library);
    Find(library, Create, "TessBaseAPICreate");
    Find(library, Init3, "TessBaseAPIInit3");
    Find(library, SetImage, "TessBaseAPISetImage");
    Find(library, Recognize, "TessBaseAPIRecognize");
    Find(library, AllWordConfidences, "TessBaseAPIAllWordConfidences");
    Find(library, GetUTF8Text, "TessBaseAPIGetUTF8Text");
    Find(library, Clear, "TessBaseAPIClear");
    Find(library, DeleteIntArray, "TessDeleteIntArray");
    Find(library, DeleteText, "TessDeleteText");
    Find(library, End, "TessBaseAPIEnd");
    Find(library, Delete, "TessBaseAPIDelete");
    m_SetMaxActiveLevels = reinterpret_cast<void (*)(int)>(library.resolve("omp_set_max_active_levels"));
}

const TesseractLibrary& TesseractLibrary::Get()
{
    // If the constructor throws, the static stays uninitialized and the next call tries to load
    // again.
    static const TesseractLibrary library;
    return library;
}

void TesseractLibrary::WorkAlone() const
{
    if (m_SetMaxActiveLevels) m_SetMaxActiveLevels(0);
}

}
