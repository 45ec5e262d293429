#pragma once

#include <QObject>
#include <QQmlEngine>

namespace OlvexApp {

/// A part of the tutorial. Its name is the id of its title.
class TutorialScenario : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name MEMBER Name)

public:
    using QObject::QObject;

    QString Name;
};

}
