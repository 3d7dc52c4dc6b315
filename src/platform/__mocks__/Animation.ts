export const Animation = () => null;
