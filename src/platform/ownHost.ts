/** Without a configured host a phone asks the simulator of `npm start`, reached through `adb reverse` or iOS's simulator. */
export const ownHost = () => 'http://localhost:4000';
