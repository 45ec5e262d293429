#pragma once

#include "Component.h"

#include <QUrl>

namespace OlvexApp {

/// A few words or a picture that rise over everything, and fade: "copied".
class ValueUpdateFeedback : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString text MEMBER m_Text NOTIFY changed)
    Q_PROPERTY(QUrl icon MEMBER m_Icon NOTIFY changed)
    /// 0 for the usual size.
    Q_PROPERTY(int fontSize MEMBER m_FontSize NOTIFY changed)

public:
    struct CreateArgs
    {
        /// The middle of the item, in scene coordinates.
        QPointF Position;
        QString Text = {};
        QUrl Icon = {};
        /// In seconds.
        double Duration = 1;
        /// How far it drifts.
        QPointF TargetPos = {0, -120};
        int FontSize = 0;
    };

    static ValueUpdateFeedback* Create(const CreateArgs& args);

signals:
    void changed();

private:
    void Init(const CreateArgs& args);

    QString m_Text;
    QUrl m_Icon;
    int m_FontSize = 0;
};

}
