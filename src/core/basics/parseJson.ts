/**
 * Reads a text that comes from outside. An entry that is null must not cost the list that it stands in, nor the screen
 * that draws it.
 */
export const parseJson = (text: string): unknown =>
  JSON.parse(text, (_, value: unknown) => (Array.isArray(value) ? value.filter((entry) => entry !== null) : value));
