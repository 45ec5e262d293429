// moc reads the standard library's headers, but not always the one that defines these. Without them it takes
// "namespace std" for an error.
#define _GLIBCXX_VISIBILITY(V)
#define _GLIBCXX_BEGIN_NAMESPACE_VERSION
#define _GLIBCXX_END_NAMESPACE_VERSION
