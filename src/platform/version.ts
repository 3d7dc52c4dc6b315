/** It stands in the script itself, so that a hot update brings its own. Each release and each hot update raises it. */
export const VERSION = '1.0.0';
