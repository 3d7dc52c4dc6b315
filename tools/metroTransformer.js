const {getDefaultConfig} = require('expo/metro-config');
const {asModule} = require('./svgText');

const babel = require(getDefaultConfig(process.cwd()).transformer.babelTransformerPath);

module.exports = {
  ...babel,
  transform: (file) => babel.transform(file.filename.endsWith('.svg') ? {...file, src: asModule(file.src)} : file),
};
