// All that moc has to know of Qt's headers: what makes a class known to QML, and the interface that one of ours has.
#include <qqmlintegration.h>
Q_DECLARE_INTERFACE(QQmlParserStatus, "org.qt-project.Qt.QQmlParserStatus")
