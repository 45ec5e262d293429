import Olvex.UI

// Soft light. However large it is, a small texture is enough.
EffectPicture {
    file: "Effects/Halo"
    sourceSize.width: 120 * Style.sharpness
}
