let held = '';

/** The password that must be changed, on its way to the form for that. As a route parameter it would lie in the store. */
export const refusedPassword = {
  hold: (password: string) => void (held = password),
  read: () => held,
  forget: () => void (held = ''),
};
