#pragma once

#include "Component.h"
#include "Themes/ThemeAsset.h"

namespace OlvexApp {

class IThemable
{
public:
    virtual void SetTheme(const ThemeAsset& asset, const QString& theme) = 0;

protected:
    ~IThemable() = default;
};

/// Gives its parent the look that a theme has for `key`. What the theme doesn't set stays as it is.
class Themable : public Behaviour, public IThemable
{
    Q_OBJECT
    QML_ANONYMOUS
    /// If set, only this asset's themes are applied.
    Q_PROPERTY(OlvexApp::ThemeAsset* themeAsset MEMBER m_ThemeAsset)
    Q_PROPERTY(QString key MEMBER m_Key)

public:
    void SetTheme(const ThemeAsset& asset, const QString& theme) override
    {
        if (!m_ThemeAsset || m_ThemeAsset == &asset) Apply(asset, theme);
    }

protected:
    virtual void Apply(const ThemeAsset& asset, const QString& theme) = 0;

    QString m_Key;

private:
    ThemeAsset* m_ThemeAsset = nullptr;
};

/// For pictures, and for anything else that has a colour.
class ThemableImage : public Themable
{
    Q_OBJECT
    QML_ELEMENT

private:
    void Apply(const ThemeAsset& asset, const QString& theme) override;
};

class ThemableText : public Themable
{
    Q_OBJECT
    QML_ELEMENT

private:
    void Apply(const ThemeAsset& asset, const QString& theme) override;
};

namespace ThemableExt {

/// Sets the theme of everything on the object and below it, hidden or not.
void SetThemeInChildren(QQuickItem* object, const ThemeAsset& asset, const QString& theme);

}

}
