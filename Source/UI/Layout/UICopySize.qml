import QtQuick

// Gives its parent the width or the height of another item: `Panel { UICopySize { other: title; copiesWidth: true } }`
// Nothing uses it yet.
Item {
    id: copy

    property Item other
    property bool copiesWidth: false
    property bool copiesHeight: false

    Binding { target: copy.parent; property: "width"; value: copy.other?.width ?? 0; when: copy.other && copy.copiesWidth }
    Binding { target: copy.parent; property: "height"; value: copy.other?.height ?? 0; when: copy.other && copy.copiesHeight }
}
