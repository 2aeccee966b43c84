// They come with the phone's package: `app.config.js` names them.
export {};
