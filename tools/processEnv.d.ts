// Without this, Expo's and Node's declarations together make every environment variable `any`.
declare namespace NodeJS {
  interface ProcessEnv {
    [name: string]: string | undefined;
  }
}
