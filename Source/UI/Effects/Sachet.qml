import QtQuick

// Some pictures show the same thing, which is another one each time.
QtObject {
    property var textures: []
    property list<Image> renderers

    Component.onCompleted: {
        const texture = textures[Math.floor(textures.length * Math.random())];
        for (const picture of renderers) picture.source = texture;
    }
}
