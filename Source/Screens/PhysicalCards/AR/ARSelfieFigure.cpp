#include "PhysicalCards/AR/ARSelfieFigure.h"

#include "PhysicalCards/AR/ARRoot.h"

namespace OlvexApp {

void ARSelfieFigure::OnEnabled()
{
    const ARRoot* const root = ARRoot::Instance();
    if (root && root->LastScannedCard()) m_Image->SetAddress(root->LastScannedCard()->FigureImageAddr());
}

}
