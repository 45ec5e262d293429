// All that moc has to know of Qt's headers: what makes a class known to QML, and one of our interfaces.
#include <qqmlintegration.h>
Q_DECLARE_INTERFACE(QQmlParserStatus, "org.qt-project.Qt.QQmlParserStatus")
