// Without this, Expo's and Node's declarations together make every environment variable `any`.
declare namespace NodeJS {
  interface ProcessEnv {
    /** Tells the compiler that the environment can hold build settings. */
    BRAND?: string;
    [name: string]: string | undefined;
  }
}
