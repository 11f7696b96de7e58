import { Text, type TextStyle } from 'react-native';

const TAGS: Record<string, TextStyle> = {
  // Android has no bold weight of a font that comes with the app, and would take the system's
  b: { fontFamily: 'Nunito-Bold' },
  i: { fontStyle: 'italic' },
  l: { textDecorationLine: 'line-through' },
  u: { textDecorationLine: 'underline' },
};

interface Run {
  text: string;
  style?: TextStyle;
}

/**
 * Runs come out flat, each with all that applies to it: nested text would add an inner
 * decoration to the outer one in a browser, but replace it on a phone.
 */
function runsOf(text: string, style?: TextStyle): Run[] {
  if (!text) return [];
  const tag = text.slice(text.indexOf('<') + 1, text.indexOf('>'));
  const start = text.indexOf(`<${tag}>`);
  const inside = start + tag.length + 2;
  const end = start < 0 ? -1 : text.indexOf(`</${tag}>`, inside);
  if (end < 0) return [{ text, style }];
  return [
    ...runsOf(text.slice(0, start), style),
    ...runsOf(text.slice(inside, end), TAGS[tag] ? { ...style, ...TAGS[tag] } : style),
    ...runsOf(text.slice(end + tag.length + 3), style),
  ];
}

/** Draws the inline tags b, i, l and u of a text. */
export function renderRichText(text: string | null | undefined) {
  if (!text) return null;
  const runs = runsOf(text);
  if (runs.length === 1 && !runs[0]?.style) return runs[0]?.text;
  return runs.map((run, index) =>
    run.style ? (
      // biome-ignore lint/suspicious/noArrayIndexKey: runs have no identity but their place
      <Text key={index} style={run.style}>
        {run.text}
      </Text>
    ) : (
      run.text
    ),
  );
}
