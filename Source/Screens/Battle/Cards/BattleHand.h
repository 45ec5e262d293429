#pragma once

#include "Component.h"
#include "Motion/LatestMove.h"
#include "World/Place.h"

#include <QPointer>

namespace OlvexApp {

class BattleView;

/// Cards in a fan. Each lies in a holder, and the fan moves the holders.
class BattleHand : public Component
{
    Q_OBJECT
    Q_PROPERTY(OlvexApp::Place* spot READ Spot CONSTANT)
    /// In degrees: the largest angle between two neighbours, and the angle that all cards share.
    Q_PROPERTY(double maxSpacing MEMBER m_MaxSpacing)
    Q_PROPERTY(double fanArc MEMBER m_FanArc)
    Q_PROPERTY(double fanRadius MEMBER m_FanRadius)
    /// The distance between two neighbours in depth.
    Q_PROPERTY(double fanZSpacing MEMBER m_FanZSpacing)

public:
    virtual int GetCardCount() const = 0;
    virtual Place* GetCardTransform(int index) const = 0;

    Place* Spot() { return &m_Spot; }

    void FanLayout(bool animate, Handler<> animCallback);
    /// Stops the cards where they are, and calls back.
    void CancelFanTween() { m_Fan.Finish(); }
    /// Puts all cards in their places at once, without calling back. For when a new state is loaded.
    void DropFanTween()
    {
        m_Fan.Drop();
        FanLayout(false, {});
    }

protected:
    void OnCreated() override;

    /// The holder at that place, which is made when there is none.
    Place* GetCardHolder(int index);
    void DestroyCardHolder(int index) { m_Holders.erase(m_Holders.begin() + index); }

    QPointer<BattleView> m_BattleView;

private:
    Place m_Spot{this};
    double m_MaxSpacing = 20;
    double m_FanArc = 90;
    double m_FanRadius = 2;
    double m_FanZSpacing = 0.05;
    std::vector<std::unique_ptr<Place>> m_Holders;
    LatestMove m_Fan;
};

}
