export const query = new URLSearchParams(location.search);

/** Returns the gallery's URL with other parameters. They take effect when the page is reloaded. */
export function urlWith(change: Record<string, string>): string {
  return `?${new URLSearchParams({ ...Object.fromEntries(query), ...change })}`;
}

interface ChoiceProps {
  name: string;
  values: readonly string[];
  value: string;
}

export function Choice({ name, values, value }: ChoiceProps) {
  return (
    <label>
      {name}
      <select
        value={value}
        onChange={(event) => location.assign(urlWith({ [name]: event.target.value }))}
      >
        {values.map((choice) => (
          <option key={choice}>{choice}</option>
        ))}
      </select>
    </label>
  );
}
