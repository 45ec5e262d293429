#pragma once

#include "Sound/SoundAssetBundle.h"
#include "Tutorial/Overlay/CanvasRectOutline.h"
#include "Tutorial/Overlay/CurvedArrow.h"
#include "Tutorial/Overlay/HighlightSetting.h"
#include "Tutorial/Overlay/TutorialDimmer.h"

namespace OlvexApp {

/// Highlights something on the screen, with one setting at a time: the screen darkens around it, it gets an
/// outline, and arrows point at it.
class TutorialHighlighter : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::TutorialDimmer* dimmer MEMBER m_Dimmer)
    // The parents of what it creates. All are as large as the highlighter.
    Q_PROPERTY(QQuickItem* outlineRoot MEMBER m_OutlineRoot)
    Q_PROPERTY(QQuickItem* arrowRoot MEMBER m_ArrowRoot)
    Q_PROPERTY(QQuickItem* textRoot MEMBER m_TextRoot)
    Q_PROPERTY(QQuickItem* decorRoot MEMBER m_DecorRoot)
    /// Make a `CanvasRectOutline`, a `CurvedArrow`, and an item with a text. All texts inside it get the same
    /// words.
    Q_PROPERTY(QQmlComponent* outlineTemplate MEMBER m_OutlineTemplate)
    Q_PROPERTY(QQmlComponent* arrowTemplate MEMBER m_ArrowTemplate)
    Q_PROPERTY(QQmlComponent* textTemplate MEMBER m_TextTemplate)
    // In seconds: how long highlights take to appear or to change, and to disappear.
    Q_PROPERTY(double morphDuration MEMBER m_MorphDuration)
    Q_PROPERTY(double clearDuration MEMBER m_ClearDuration)
    /// For developers who try out a setting.
    Q_PROPERTY(OlvexApp::HighlightSetting* testSetting MEMBER TestSetting)

public:
    void UpdateHighlight(const HighlightSetting& setting);
    void ClearAll();
    Q_INVOKABLE void DoTestSetting() { UpdateHighlight(*TestSetting); }
    /// Moves everything to its new place, without animations, after the screen has changed its size.
    void Refresh();

    HighlightSetting* TestSetting = nullptr;

private:
    using Hole = TutorialDimmer::Hole;

    /// An object that is used again for each setting. It shows the item with the same index.
    template <class T>
    struct Pooled
    {
        T* Object;
        Tween Movement = {};
        bool IsLeaving = false;
    };

    /// Places the setting's placeholders. False if what the player should touch isn't on the screen.
    bool Fit(const HighlightSetting& setting) const;

    void UpdateMask(const HighlightSetting& setting);
    void Darken(bool isHidden);
    void MoveHole(Hole& hole, const QRectF& goal, double duration, Handler<> arrived = {});
    void CloseHole(Hole& hole, const QRectF& goal);
    void ClearMask();

    void UpdateOutlines(const HighlightSetting& setting);
    void UpdateArrows(const HighlightSetting& setting);
    void UpdateTexts(const HighlightSetting& setting);
    void UpdateDecorations(const HighlightSetting& setting);

    template <class T>
    void Leave(std::vector<Pooled<T>>& pool, std::size_t staying);
    void FinishLeaving();
    void Play(SharedSound TutorialSounds::*sound) const;
    double Duration(double seconds) const { return m_IsRefreshing ? 0 : seconds; }

    TutorialDimmer* m_Dimmer = nullptr;
    QQuickItem* m_OutlineRoot = nullptr;
    QQuickItem* m_ArrowRoot = nullptr;
    QQuickItem* m_TextRoot = nullptr;
    QQuickItem* m_DecorRoot = nullptr;
    QQmlComponent* m_OutlineTemplate = nullptr;
    QQmlComponent* m_ArrowTemplate = nullptr;
    QQmlComponent* m_TextTemplate = nullptr;
    double m_MorphDuration = 0.25;
    double m_ClearDuration = 0.15;

    std::vector<Pooled<CanvasRectOutline>> m_Outlines;
    std::vector<Pooled<CurvedArrow>> m_Arrows;
    std::vector<Pooled<QQuickItem>> m_Texts;
    /// Fades the darkness in and out.
    Tween m_DimTween;
    bool m_IsFadingOut = false;
    /// What is being shown.
    QPointer<const HighlightSetting> m_Setting;
    bool m_IsRefreshing = false;
};

}
