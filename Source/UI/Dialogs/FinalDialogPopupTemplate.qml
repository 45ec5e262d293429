DialogPopupTemplate {
    mustBeAnswered: true
}
