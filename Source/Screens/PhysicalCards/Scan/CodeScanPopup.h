#pragma once

#include "Camera/CameraView.h"
#include "Manager/Popup.h"
#include "Scanning/Tesseract.h"

namespace OlvexApp {

/// Reads the code of a printed card through the camera, passes it to the caller, and closes.
class CodeScanPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::CameraView* cameraImage MEMBER m_CameraImage)
    /// Shown when the device has no rear camera.
    Q_PROPERTY(QQuickItem* noCamera MEMBER m_NoCamera)
    /// Frames the part of the camera's picture that is read.
    Q_PROPERTY(QQuickItem* focusArea MEMBER m_FocusArea)
    /// Changes its colour with every reading.
    Q_PROPERTY(QQuickItem* scanningImage MEMBER m_ScanningImage)
    /// The size of the part that is read, as shares of the picture's width and height. A `Camera` gives
    /// transposed pictures, so `scanW` is the share of the height on the screen.
    Q_PROPERTY(double scanW MEMBER m_ScanW)
    Q_PROPERTY(double scanH MEMBER m_ScanH)

public:
    using Pixels = Tesseract::Pixels;

    /// The callback gets one code at most.
    static void Open(Handler<const QString&> onCodeScanned);

    /// The name of the first rear camera, or none.
    static std::optional<QString> GetMainCameraDevice();

    /// Copies the middle `sw` by `sh` pixels of a frame of `w` by `h`.
    static void ExtractScanBuffer(std::span<const std::uint32_t> frame, int w, int h, int sw, int sh,
                                  Pixels& scan);
    /// Rows count from below here. Together, these two exchange rows and columns, which sets the camera's
    /// picture upright.
    static void RotateBufferClockwise(Pixels& buffer, int& w, int& h);
    static void FlipBufferVertical(Pixels& buffer, int w, int h);
    /// Printed codes have no letter O.
    static QString PostProcessText(const QString& text);
    /// The code among the words that were read, or none.
    static std::optional<QString> FindCode(const QStringList& words);

protected:
    void OnDestroyed() override;

private:
    void OnUpdate() override;
    void Setup(Handler<const QString&> onCodeScanned);
    Task<> BeginScanning(QString device);
    Task<> Scan();
    void ShowScanning();
    void PlaceFocusArea();
    void Accept(const QString& code);

    CameraView* m_CameraImage = nullptr;
    QQuickItem* m_NoCamera = nullptr;
    QQuickItem* m_FocusArea = nullptr;
    QQuickItem* m_ScanningImage = nullptr;
    double m_ScanW = 0.8;
    double m_ScanH = 0.1;

    Handler<const QString&> m_OnCodeScanned;
    std::shared_ptr<Camera> m_Camera;
    std::shared_ptr<Tesseract> m_Tesseract;
    /// Shared with the OCR engine, which reads it on another thread. It isn't changed before the engine is
    /// done.
    const std::shared_ptr<Pixels> m_ScanBuffer = std::make_shared<Pixels>();
    /// Also true until everything is ready, and forever if something fails.
    bool m_Scanning = true;
    bool m_ScanningColorToggle = true;
};

}
