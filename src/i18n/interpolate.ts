export type Values = Readonly<Record<string, string | number | null | undefined>>;

const placeholder = /(?:\{\{([^{}]*)\}\}|%\{([^{}]*)\})/g;

/** Fills `{{name}}` and `%{name}`; a placeholder without a value stays as written. */
export const interpolate = (text: string, values: Values): string =>
  text.replace(placeholder, (match, inBraces, afterPercent) => {
    const name = inBraces ?? afterPercent;
    const value = Object.hasOwn(values, name) ? values[name] : undefined;
    return value == null ? match : String(value);
  });
