/** Without a configured host the browser app asks the server that it came from. */
export const ownHost = () => location.origin;
