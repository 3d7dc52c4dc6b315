// The bundler turns each of these files into a handle that image views and sound players take as their source.
declare module '*.png' {
  const source: number;
  export default source;
}

declare module '*.jpg' {
  const source: number;
  export default source;
}

declare module '*.wav' {
  const source: number;
  export default source;
}

declare module '*.svg' {
  const text: string;
  export default text;
}

declare module '*.wasm' {
  const url: string;
  export default url;
}
