#pragma once

#include <QColor>
#include <QObject>
#include <QQmlEngine>
#include <QQmlListProperty>
#include <QUrl>

namespace OlvexApp {

/// How things are drawn: pictures in grey or not, texts with an outline or without.
class ThemeMaterial : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool greyed MEMBER Greyed)
    Q_PROPERTY(QColor outline MEMBER Outline)

public:
    bool Greyed = false;
    QColor Outline;
};

/// The look that a theme gives to all elements with the same key. What isn't set here stays as it is.
class ThemeStyle : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString key MEMBER Key)
    Q_PROPERTY(QUrl sprite MEMBER Sprite)
    Q_PROPERTY(QColor color MEMBER Color)
    /// A text's size.
    Q_PROPERTY(double value MEMBER Value)
    Q_PROPERTY(QString string MEMBER String)
    Q_PROPERTY(OlvexApp::ThemeMaterial* material MEMBER Material)

public:
    QString Key;
    QUrl Sprite;
    QColor Color;
    double Value = 0;
    QString String;
    ThemeMaterial* Material = nullptr;
};

class ThemeEntry : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name MEMBER Name)
    Q_PROPERTY(QQmlListProperty<OlvexApp::ThemeStyle> styles READ StyleList CONSTANT)
    Q_CLASSINFO("DefaultProperty", "styles")

public:
    QString Name;
    QList<ThemeStyle*> Styles;

private:
    QQmlListProperty<ThemeStyle> StyleList() { return {this, &Styles}; }
};

/// The looks that a view can take on:
///
///     ThemeAsset {
///         ThemeEntry { name: "Gold"; ThemeStyle { key: "Title"; color: Style.gold } }
///     }
///
/// Of several themes of one name, and of several values for one key, the first counts.
class ThemeAsset : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlListProperty<OlvexApp::ThemeEntry> themes READ ThemeList CONSTANT)
    Q_CLASSINFO("DefaultProperty", "themes")

public:
    // Each of them empty when the theme has none.

    QUrl GetSprite(const QString& theme, const QString& key) const;
    double GetValue(const QString& theme, const QString& key) const;
    QString GetString(const QString& theme, const QString& key) const;
    QColor GetColor(const QString& theme, const QString& key) const;
    const ThemeMaterial* GetMaterial(const QString& theme, const QString& key) const;

    QList<ThemeEntry*> Themes;

private:
    template <class T>
    T Find(const QString& theme, const QString& key, T ThemeStyle::*value) const;
    QQmlListProperty<ThemeEntry> ThemeList() { return {this, &Themes}; }
};

}
