import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { IS_IPAD } from '#app/constants/layout.ts';
import { t } from '#i18n/lookup.ts';
import { type Card, type PageLink, PageLinkVisual } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { colorsOf } from '../cardColors.ts';
import { calculateFontSize, fitFontSize, fitLowFontSize, LINE } from '../measures.ts';
import { NextActionName } from '../options.ts';
import { FolderShape } from './FolderShape.tsx';
import { NextArrowName, SymbolImage } from './SymbolImage.tsx';

const RADIUS = IS_IPAD ? 8 : 6;
const LAST_NUMBER = 10;
/** A folder's content starts below it. */
const TAB = 6;
/** On a phone held sideways cards are low, yet wide. */
const READABLE = 12;
const LOW = 100;

interface Looks {
  displayType: string;
  /** In points. */
  borderWidth: number;
  cardColor: string;
  borderColor: string;
  width: number;
  height: number;
}

interface LabelledProps extends Pick<Looks, 'displayType' | 'width' | 'height' | 'borderWidth'> {
  text: string;
  color: string;
  lines: number;
  symbol?: string;
  /** Of the folded corner beside the label. */
  notch?: number;
}

/** A word and its symbol, as a card shows them. */
export function Labelled(props: LabelledProps) {
  const { text, color, lines, symbol, notch = 0, displayType, width, height, borderWidth } = props;
  const isLabelOnly = displayType === 'Label';
  const hasLabel = displayType !== 'Image' && text !== '';
  // One above the other, neither could be made out
  const isLow = hasLabel && !isLabelOnly && height < LOW && width > 2 * height;
  const size = Math.max(calculateFontSize(displayType, height), isLow ? 15 : READABLE);
  const room = width - 2 * borderWidth - 4 - (isLow ? height + 4 : notch);
  const shownLines = isLow ? 2 : lines;
  const fontSize = isLow
    ? fitLowFontSize(text, size, room, height - 2 * borderWidth)
    : fitFontSize(text, size, room, shownLines);
  return (
    <View style={[styles.content, isLow && styles.low]}>
      {hasLabel && (
        <Text
          allowFontScaling={false}
          numberOfLines={shownLines}
          style={[
            styles.label,
            { color, fontSize, lineHeight: fontSize * LINE },
            isLabelOnly && styles.alone,
            isLow && styles.beside,
          ]}
        >
          {text}
        </Text>
      )}
      {!isLabelOnly && (
        <View style={[styles.symbol, isLow && { flexGrow: 0, flexBasis: height }]}>
          <SymbolImage uri={symbol} />
        </View>
      )}
    </View>
  );
}

interface WordCardViewProps extends Looks {
  card: Card;
  /** The folded corner of a word that has other forms. */
  showNotch: boolean;
}

export const WordCardView = memo(function WordCardView({
  card,
  showNotch,
  ...looks
}: WordCardViewProps) {
  const { width, height, borderWidth } = looks;
  const { inner, border, text } = colorsOf(looks, card.wordType);
  const leg = Math.max(width, height) / 12;
  return (
    <View
      style={[
        styles.card,
        { width, height, borderWidth, borderColor: border, backgroundColor: inner },
      ]}
    >
      {showNotch && (
        <Svg width={leg} height={leg} style={styles.notch}>
          <Path d={`M0 0H${leg}V${leg}Z`} fill={border} />
        </Svg>
      )}
      <Labelled
        {...looks}
        text={card.text}
        color={text}
        lines={height > width || IS_IPAD ? 2 : 1}
        symbol={card.image?.svg}
        // Letters can be read on the colours by the kind of word
        notch={showNotch && looks.borderColor !== 'fitz' ? leg : 0}
      />
    </View>
  );
});

interface LinkCardViewProps extends Looks {
  link: PageLink;
  /** Of the page on screen among those of its group, from 0. */
  pageNumber: number;
}

const isNextArrow = ({ customAction, image }: PageLink) =>
  customAction === NextActionName || image?.svg === NextArrowName;

/** In words, also where it shows nothing but an arrow. */
export const labelOf = (link: PageLink): string =>
  link.title || (isNextArrow(link) ? t('kavuni.aac.components.card_tsx.nextPage') : '');

export const LinkCardView = memo(function LinkCardView({
  link,
  pageNumber,
  ...looks
}: LinkCardViewProps) {
  const { width, height, borderWidth, displayType } = looks;
  const { inner, border, text: color } = colorsOf(looks);
  const isNext = isNextArrow(link);
  const next = pageNumber + 2;
  const isFolder = link.visual === PageLinkVisual.FOLDER;
  const symbol = isNext ? (next > LAST_NUMBER ? NextArrowName : String(next)) : link.image?.svg;
  const content = (
    <Labelled
      {...looks}
      height={isFolder ? height - TAB : height}
      text={
        isNext && displayType === 'Label'
          ? t('kavuni.aac.components.card_tsx.nextPage')
          : link.title
      }
      color={color}
      lines={height > width ? 2 : 1}
      symbol={symbol}
    />
  );
  if (!isFolder)
    return (
      <View
        style={[
          styles.card,
          styles.link,
          { width, height, borderWidth, borderColor: border, backgroundColor: inner },
        ]}
      >
        {content}
      </View>
    );
  return (
    <View style={{ width, height }}>
      <View style={StyleSheet.absoluteFill}>
        <FolderShape
          width={width}
          height={height}
          borderWidth={borderWidth}
          borderColor={border}
          backgroundColor={inner}
          folderTab={Math.max(height / 22.75, 4)}
          borderRadius={Math.max(height / 28.15, IS_IPAD ? 8 : 6)}
        />
      </View>
      <View style={[styles.folder, { padding: borderWidth }]}>{content}</View>
    </View>
  );
});

const styles = StyleSheet.create({
  card: { borderRadius: RADIUS, overflow: 'hidden' },
  link: { borderRadius: 10 },
  folder: { flex: 1, marginTop: TAB },
  content: { flex: 1 },
  low: { flexDirection: 'row-reverse', alignItems: 'stretch' },
  beside: { flex: 1, alignSelf: 'center', paddingTop: 0, paddingRight: 4 },
  label: { fontFamily: 'Nunito-Bold', textAlign: 'center', paddingTop: 2 },
  alone: { marginVertical: 'auto' },
  symbol: { flex: 1, padding: 3, minHeight: 0 },
  notch: { position: 'absolute', top: 0, right: 0 },
});
