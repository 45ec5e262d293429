#pragma once

#include "Tutorial/Overlay/FindElementArgs.h"

#include <QColor>
#include <QQmlComponent>
#include <QQmlListProperty>

namespace OlvexApp {

/// Lays a placeholder of the scenario over something on the screens, so that holes, outlines and arrows can
/// refer to it.
class FitItem : public FindElementArgs
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* rect MEMBER Rect)

public:
    using FindElementArgs::FindElementArgs;

    QQuickItem* Rect = nullptr;
};

class OutlineItem : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* target MEMBER Target)
    Q_PROPERTY(QColor color MEMBER Color)

public:
    QQuickItem* Target = nullptr;
    QColor Color = Qt::cyan;
};

class ArrowItem : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* start MEMBER Start)
    Q_PROPERTY(QQuickItem* end MEMBER End)
    Q_PROPERTY(QColor color MEMBER Color)
    /// How far it bends. Below 0 it follows from the arrow's length.
    Q_PROPERTY(double curveHeight MEMBER CurveHeight)
    Q_PROPERTY(int numHeads MEMBER NumHeads)
    Q_PROPERTY(bool invertCurve MEMBER InvertCurve)

public:
    QQuickItem* Start = nullptr;
    QQuickItem* End = nullptr;
    QColor Color = Qt::cyan;
    double CurveHeight = -1;
    int NumHeads = 1;
    bool InvertCurve = false;
};

/// A text over the screen. `target` is a text item of the scenario, which gives its place and its look.
class TextItem : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* target MEMBER Target)
    Q_PROPERTY(QString textId MEMBER TextId)
    /// Pairs of a placeholder and its value: [["{NUM}", "3"]].
    Q_PROPERTY(QVariantList textValues MEMBER TextValues)
    /// Without a halo.
    Q_PROPERTY(bool disableFxText MEMBER DisableFxText)

public:
    QQuickItem* Target = nullptr;
    QString TextId;
    QVariantList TextValues;
    bool DisableFxText = false;
};

/// What the player shall see, and touch.
class HighlightSetting : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    /// Nothing is darkened, and everything can be touched.
    Q_PROPERTY(bool noMask MEMBER NoMask)
    /// Nothing is darkened, though only the hit area can be touched.
    Q_PROPERTY(bool hiddenMask MEMBER HiddenMask)
    /// What is left bright.
    Q_PROPERTY(QQmlListProperty<QQuickItem> unmasks READ UnmaskList CONSTANT)
    /// Which of them can be touched; none for -1.
    Q_PROPERTY(int hitAreaUnmaskIndex MEMBER HitAreaUnmaskIndex)
    Q_PROPERTY(QQmlListProperty<OlvexApp::OutlineItem> outlineItems READ OutlineList CONSTANT)
    Q_PROPERTY(QQmlListProperty<OlvexApp::ArrowItem> arrowItems READ ArrowList CONSTANT)
    Q_PROPERTY(QQmlListProperty<OlvexApp::TextItem> textItems READ TextList CONSTANT)
    /// Each makes an object, which lies over everything that the setting shows.
    Q_PROPERTY(QQmlListProperty<QQmlComponent> decorObjects READ DecorList CONSTANT)
    /// Placed first, for everything else may refer to them.
    Q_PROPERTY(QQmlListProperty<OlvexApp::FitItem> fitItems READ FitList CONSTANT)

public:
    bool NoMask = false;
    bool HiddenMask = false;
    QList<QQuickItem*> Unmasks;
    int HitAreaUnmaskIndex = -1;
    QList<OutlineItem*> OutlineItems;
    QList<ArrowItem*> ArrowItems;
    QList<TextItem*> TextItems;
    QList<QQmlComponent*> DecorObjects;
    QList<FitItem*> FitItems;

private:
    QQmlListProperty<QQuickItem> UnmaskList() { return {this, &Unmasks}; }
    QQmlListProperty<OutlineItem> OutlineList() { return {this, &OutlineItems}; }
    QQmlListProperty<ArrowItem> ArrowList() { return {this, &ArrowItems}; }
    QQmlListProperty<TextItem> TextList() { return {this, &TextItems}; }
    QQmlListProperty<QQmlComponent> DecorList() { return {this, &DecorObjects}; }
    QQmlListProperty<FitItem> FitList() { return {this, &FitItems}; }
};

}
