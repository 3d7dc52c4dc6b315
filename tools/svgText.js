// An imported .svg file is its text, for Metro and for Jest alike: icons are recoloured before they are drawn.
const asModule = (svg) => `module.exports = ${JSON.stringify(svg.trim())};`;

module.exports = {asModule, process: (svg) => ({code: asModule(svg)})};
