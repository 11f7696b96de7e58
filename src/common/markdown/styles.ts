import { type ImageStyle, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { IS_IOS } from '#app/constants/layout.ts';

const COLOR = '#323232';
const REGULAR = 'Nunito-Regular';
const BOLD = 'Nunito-Bold';
const MONOSPACED = IS_IOS ? 'Menlo' : 'monospace';

interface Sizes {
  text: number;
  lineHeight: number;
  letterSpacing?: number;
  /** Font sizes of the headings of levels 1 to 6. */
  headings: [number, number, number, number, number, number];
  bullet: Pick<TextStyle, 'marginTop' | 'marginRight'>;
  number: { fontSize: number; marginTop?: number };
  item: Pick<ViewStyle, 'marginTop' | 'marginRight'>;
}

function createStyles({ text, lineHeight, letterSpacing, headings, bullet, number, item }: Sizes) {
  const regular: TextStyle = { fontFamily: REGULAR, fontSize: text, color: COLOR };
  const bold: TextStyle = { fontFamily: BOLD, fontSize: text, color: COLOR };
  const [heading, ...levels] = headings.map(
    (fontSize): TextStyle => ({
      fontFamily: BOLD,
      fontSize,
      color: COLOR,
      letterSpacing,
      marginBottom: 8,
    }),
  );
  const [heading2, heading3, heading4, heading5, heading6] = levels;
  return {
    paragraph: { ...regular, lineHeight, letterSpacing, marginVertical: 10 } as TextStyle,
    heading1: { ...heading, marginBottom: 0 } as TextStyle,
    heading2,
    heading3: { ...heading3, marginTop: 8 } as TextStyle,
    heading4,
    heading5,
    heading6,
    strong: bold,
    em: { fontFamily: REGULAR, fontStyle: 'italic' } as TextStyle,
    del: { textDecorationLine: 'line-through' } as TextStyle,
    link: { textDecorationLine: 'underline' } as TextStyle,
    listRow: { flexDirection: 'row' } as ViewStyle,
    listBullet: { ...regular, lineHeight, ...bullet } as TextStyle,
    listNumber: { ...bold, ...number, marginRight: 6 } as TextStyle,
    listItem: { flex: 1, ...item } as ViewStyle,
    listText: { ...regular, lineHeight } as TextStyle,
    blockQuote: { flexDirection: 'row', marginVertical: 10 } as ViewStyle,
    blockQuoteBar: { width: 3, marginRight: 15, backgroundColor: '#CCCCCC' } as ViewStyle,
    blockQuoteText: { flex: 1 } as ViewStyle,
    codeBlock: { ...regular, fontFamily: MONOSPACED, marginVertical: 10 } as TextStyle,
    inlineCode: {
      fontFamily: MONOSPACED,
      backgroundColor: '#EEEEEE',
      borderColor: '#DDDDDD',
      borderWidth: 1,
      borderRadius: 3,
    } as TextStyle,
    hr: { height: 1, marginVertical: 15, backgroundColor: '#CCCCCC' } as ViewStyle,
    image: { alignSelf: 'center', padding: 4, borderRadius: 16 } as ImageStyle,
    table: {
      marginVertical: 10,
      borderWidth: 1,
      borderColor: '#222222',
      borderRadius: 3,
      overflow: 'hidden',
    } as ViewStyle,
    tableHeader: { flexDirection: 'row', backgroundColor: '#222222' } as ViewStyle,
    tableHeaderText: { ...bold, color: 'white' } as TextStyle,
    tableRow: { flexDirection: 'row', borderTopWidth: 1, borderColor: '#DDDDDD' } as ViewStyle,
    tableCell: { flex: 1, padding: 5 } as ViewStyle,
    tableText: regular,
  };
}

export type MarkdownStyles = ReturnType<typeof createStyles>;

export const articleMarkdownStyles: MarkdownStyles = StyleSheet.create(
  createStyles({
    text: 20,
    lineHeight: 32,
    letterSpacing: 0.2,
    headings: [28, 26, 24, 22, 20, 18],
    bullet: { marginTop: 4, marginRight: 6 },
    number: { fontSize: 24, marginTop: 6 },
    item: { marginTop: 6, marginRight: 12 },
  }),
);

export const legalMarkdownStyles: MarkdownStyles = StyleSheet.create(
  createStyles({
    text: 12,
    lineHeight: 15,
    headings: [20, 18, 16, 14, 13, 12],
    bullet: { marginRight: 6 },
    number: { fontSize: 12 },
    item: {},
  }),
);
