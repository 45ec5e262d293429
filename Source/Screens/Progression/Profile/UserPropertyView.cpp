#include "Progression/Profile/UserPropertyView.h"

#include "Account/UserProfile.h"
#include "Effects/ValueUpdateFeedback.h"
#include "Layout/TransformHelper.h"
#include "Manager/RedrawOnSync.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

#include <QClipboard>
#include <QGuiApplication>

namespace OlvexApp {

void UserPropertyView::OnCreated()
{
    BaseButton::OnCreated();
    OnClick.Add({this, &UserPropertyView::Copy});
    SetInteractable(m_CopyToClipboard);
    RedrawOnSync(this, &UserPropertyView::Draw);
}

void UserPropertyView::OnEnabled()
{
    BaseButton::OnEnabled();
    Draw();
}

void UserPropertyView::Draw()
{
    m_Text = GetValue();
    if (!StringHelper::IsNullOrEmpty(m_TextLocalizationId))
        m_Text = StringHelper::TranslateTemplate(m_TextLocalizationId, {{StringIds::Params::Value, m_Text}});
    emit updated();
}

QString UserPropertyView::GetValue() const
{
    const auto player = UserProfile::Current();
    switch (m_Property) {
    case Name: return player->Name;
    case FriendCode: return player->UserInfo.FriendCode;
    case SupportID: return player->UserInfo.SupportId;
    case Phone: return player->UserInfo.PhoneNumber;
    }
    return {};
}

void UserPropertyView::Copy(BaseButton*)
{
    QGuiApplication::clipboard()->setText(GetValue());
    ValueUpdateFeedback::Create({.Position = TransformHelper::WorldPosition(this),
                                 .Text = StringHelper::Translate(QStringLiteral("lbl_copied")),
                                 .TargetPos = {0, -100}});
}

}
