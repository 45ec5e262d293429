/// Without this, the leak check crashes over thread-local data of Qt's plugins.
extern "C" const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }

/// Without a graphics card, Qt leaves the textures of a closed window behind; its film player leaves some
/// names of codecs.
extern "C" const char* __lsan_default_suppressions() { return "leak:QSGTexture::QSGTexture\nleak:libavutil"; }
