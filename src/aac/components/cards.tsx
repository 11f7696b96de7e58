import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { IS_IPAD } from '#app/constants/layout.ts';
import { t } from '#i18n/lookup.ts';
import { type Card, type PageLink, PageLinkVisual } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { colorsOf } from '../cardColors.ts';
import { calculateFontSize, fitFontSize, fitLowFontSize, LINE_HEIGHT } from '../measures.ts';
import { NextActionName } from '../options.ts';
import { FolderShape } from './FolderShape.tsx';
import { NextArrowName, SymbolImage } from './SymbolImage.tsx';

const RADIUS = IS_IPAD ? 8 : 6;
/** The highest page number that has an image. */
const LAST_NUMBER_SYMBOL = 10;
/** The least space above a folder's content, for the tab. */
const MIN_FOLDER_TAB_SPACE = 6;
/**
 * Labels are only smaller than this if the text would not fit. On low cards, such as on phones in landscape,
 * the size calculated from the height would be too small to read.
 */
const READABLE_FONT_SIZE = 12;
/** Wide cards that are lower than this show their label beside the image, not above it. */
const MIN_STACKED_HEIGHT = 100;

interface CardStyle {
  /** "ImageLabel", "Image" or "Label". */
  displayType: string;
  /** In points, unlike the option of the same name, which is a `BorderWidth`. */
  borderWidth: number;
  cardColor: string;
  borderColor: string;
  width: number;
  height: number;
}

interface CardContentProps
  extends Pick<CardStyle, 'displayType' | 'width' | 'height' | 'borderWidth'> {
  text: string;
  color: string;
  /** Maximum for the label. */
  lines: number;
  symbol?: string;
  /** Width that the label leaves free for the folded corner. */
  notch?: number;
}

export function CardContent(props: CardContentProps) {
  const { text, color, lines, symbol, notch = 0, displayType, width, height, borderWidth } = props;
  const isLabelOnly = displayType === 'Label';
  const hasLabel = displayType !== 'Image' && text !== '';
  const isSideBySide =
    hasLabel && !isLabelOnly && height < MIN_STACKED_HEIGHT && width > 2 * height;
  const maxFontSize = Math.max(
    calculateFontSize(displayType, height),
    isSideBySide ? 15 : READABLE_FONT_SIZE,
  );
  const textWidth = width - 2 * borderWidth - 4 - (isSideBySide ? height + 4 : notch);
  const maxLines = isSideBySide ? 2 : lines;
  const fontSize = isSideBySide
    ? fitLowFontSize(text, maxFontSize, textWidth, height - 2 * borderWidth)
    : fitFontSize(text, maxFontSize, textWidth, maxLines);
  return (
    <View style={[styles.content, isSideBySide && styles.sideBySide]}>
      {hasLabel && (
        <Text
          allowFontScaling={false}
          numberOfLines={maxLines}
          style={[
            styles.label,
            { color, fontSize, lineHeight: fontSize * LINE_HEIGHT },
            isLabelOnly && styles.labelOnly,
            isSideBySide && styles.labelBeside,
          ]}
        >
          {text}
        </Text>
      )}
      {!isLabelOnly && (
        <View style={[styles.symbol, isSideBySide && { flexGrow: 0, flexBasis: height }]}>
          <SymbolImage uri={symbol} />
        </View>
      )}
    </View>
  );
}

interface WordCardViewProps extends CardStyle {
  card: Card;
  /** Whether to show a folded corner, which marks words with other forms. */
  showNotch: boolean;
}

export const WordCardView = memo(function WordCardView({
  card,
  showNotch,
  ...cardStyle
}: WordCardViewProps) {
  const { width, height, borderWidth } = cardStyle;
  const { inner, border, text } = colorsOf(cardStyle, card.wordType);
  const notchSize = Math.max(width, height) / 12;
  return (
    <View
      style={[
        styles.card,
        { width, height, borderWidth, borderColor: border, backgroundColor: inner },
      ]}
    >
      {showNotch && (
        <Svg width={notchSize} height={notchSize} style={styles.notch}>
          <Path d={`M0 0H${notchSize}V${notchSize}Z`} fill={border} />
        </Svg>
      )}
      <CardContent
        {...cardStyle}
        text={card.text}
        color={text}
        lines={height > width || IS_IPAD ? 2 : 1}
        symbol={card.image?.svg}
        // The label may only cover the folded corner if that has the colour of a word type: on these colours,
        // text is readable
        notch={showNotch && cardStyle.borderColor !== 'fitz' ? notchSize : 0}
      />
    </View>
  );
});

interface LinkCardViewProps extends CardStyle {
  link: PageLink;
  /** Index of the current page in its group, from 0. */
  pageNumber: number;
}

const isNextArrow = ({ customAction, image }: PageLink) =>
  customAction === NextActionName || image?.svg === NextArrowName;

/** For accessibility. Links to the next page may have an arrow or a number, but no title. */
export const labelOf = (link: PageLink): string =>
  link.title || (isNextArrow(link) ? t('kavuni.aac.components.card_tsx.nextPage') : '');

export const LinkCardView = memo(function LinkCardView({
  link,
  pageNumber,
  ...cardStyle
}: LinkCardViewProps) {
  const { width, height, borderWidth, displayType } = cardStyle;
  const { inner, border, text: color } = colorsOf(cardStyle);
  const isNext = isNextArrow(link);
  const nextNumber = pageNumber + 2;
  const isFolder = link.visual === PageLinkVisual.FOLDER;
  const symbol = isNext
    ? nextNumber > LAST_NUMBER_SYMBOL
      ? NextArrowName
      : String(nextNumber)
    : link.image?.svg;
  const folderTab = Math.max(height / 22.75, 4);
  const tabSpace = Math.max(folderTab, MIN_FOLDER_TAB_SPACE);
  const content = (
    <CardContent
      {...cardStyle}
      height={isFolder ? height - tabSpace : height}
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
          folderTab={folderTab}
          borderRadius={Math.max(height / 28.15, IS_IPAD ? 8 : 6)}
        />
      </View>
      <View style={[styles.folder, { marginTop: tabSpace, padding: borderWidth }]}>{content}</View>
    </View>
  );
});

const styles = StyleSheet.create({
  card: { borderRadius: RADIUS, overflow: 'hidden' },
  link: { borderRadius: 10 },
  folder: { flex: 1 },
  content: { flex: 1 },
  sideBySide: { flexDirection: 'row-reverse', alignItems: 'stretch' },
  labelBeside: { flex: 1, alignSelf: 'center', paddingTop: 0, paddingRight: 4 },
  label: { fontFamily: 'Nunito-Bold', textAlign: 'center', paddingTop: 2 },
  labelOnly: { marginVertical: 'auto' },
  symbol: { flex: 1, padding: 3, minHeight: 0 },
  notch: { position: 'absolute', top: 0, right: 0 },
});
