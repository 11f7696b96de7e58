export const query = new URLSearchParams(location.search);

/** Device and theme are read once at the start, so another choice is another page. */
export function address(change: Record<string, string>): string {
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
        onChange={(event) => location.assign(address({ [name]: event.target.value }))}
      >
        {values.map((choice) => (
          <option key={choice}>{choice}</option>
        ))}
      </select>
    </label>
  );
}
