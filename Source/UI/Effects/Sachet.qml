import QtQuick

// Shows one of `textures`, chosen at random, in all `renderers`. Nothing uses it yet.
QtObject {
    property var textures: []
    property list<Image> renderers

    Component.onCompleted: {
        const texture = textures[Math.floor(textures.length * Math.random())];
        // `for … of` throws a TypeError for a `list`.
        for (let i = 0; i < renderers.length; ++i) renderers[i].source = texture;
    }
}
