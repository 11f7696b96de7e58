import { Text, type TextStyle } from 'react-native';

const TAGS: Record<string, TextStyle> = {
  // Not `fontWeight`, for which Android would use the system's font instead of the app's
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
 * Each run has the combined style of its tags. Runs are not nested: in a browser, an inner
 * `textDecorationLine` would be added to the outer one, and on phones it would replace it.
 */
function splitIntoRuns(text: string, style?: TextStyle): Run[] {
  if (!text) return [];
  const tag = text.slice(text.indexOf('<') + 1, text.indexOf('>'));
  const start = text.indexOf(`<${tag}>`);
  const inside = start + tag.length + 2;
  const end = start < 0 ? -1 : text.indexOf(`</${tag}>`, inside);
  if (end < 0) return [{ text, style }];
  return [
    ...splitIntoRuns(text.slice(0, start), style),
    ...splitIntoRuns(text.slice(inside, end), TAGS[tag] ? { ...style, ...TAGS[tag] } : style),
    ...splitIntoRuns(text.slice(end + tag.length + 3), style),
  ];
}

/** Renders a text with the tags `<b>`, `<i>`, `<l>` (struck through) and `<u>`. */
export function renderRichText(text: string | null | undefined) {
  if (!text) return null;
  const runs = splitIntoRuns(text);
  if (runs.length === 1 && !runs[0]?.style) return runs[0]?.text;
  return runs.map((run, index) =>
    run.style ? (
      // biome-ignore lint/suspicious/noArrayIndexKey: runs have no other key
      <Text key={index} style={run.style}>
        {run.text}
      </Text>
    ) : (
      run.text
    ),
  );
}
