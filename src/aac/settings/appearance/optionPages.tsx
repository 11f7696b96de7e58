import { useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { t } from '#i18n/lookup.ts';
import { BorderWidth } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { Row, SelectionGroup } from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { BorderWidthCoversion } from '../../measures.ts';
import { DefaultOptions } from '../../options.ts';
import {
  changeBackgroundColor,
  changeBoard,
  changeBorderColor,
  changeBorderWidth,
  changeButtonSpacing,
  changeCardColor,
  changeDisplayType,
} from '../../user/changes.ts';
import { ChoicePage } from '../ChoicePage.tsx';
import { Check, ColorSelectionGroup, DefaultSelection, FitzImage } from '../optionComponents.tsx';
import {
  formatSize,
  getBorderWidthOptions,
  getButtonSpacingOptions,
  getColorOptions,
  getDisplayOptions,
} from './appearanceOptions.ts';
import { BoardPreview } from './BoardPreview.tsx';

const TEXTS = 'kavuni.aac.screens.settings.appearanceSettings';

function chooseDisplayType(displayType: string): void {
  logEvent('aac:displayType', { displayType });
  changeDisplayType(displayType);
}

export function DisplayTypePage() {
  const displayType = useAppSelector(({ aac }) => aac.displayType);
  return (
    <ChoicePage
      title={t(`${TEXTS}.display_tsx.display`)}
      heading={t(`${TEXTS}.display_tsx.dISPLAYINGTYPE`)}
      preview={<BoardPreview />}
      fallback={
        <DefaultSelection
          title={t(`${TEXTS}.display_tsx.imageAndLabel`)}
          isSelected={displayType === DefaultOptions.other.displayType}
          onSelected={() => chooseDisplayType(DefaultOptions.other.displayType)}
        />
      }
    >
      <SelectionGroup
        items={getDisplayOptions()}
        value={displayType}
        onChange={chooseDisplayType}
        hideTopBottomBorder
      />
    </ChoicePage>
  );
}

function chooseBoard(id: string): void {
  const { board, engine } = store.getState().aac;
  const newBoard = engine?.boards[id];
  if (!newBoard || id === board?.id) return;
  logEvent('aac:gridSize', { size: formatSize(newBoard), board: id });
  changeBoard(id);
  store.dispatch({ type: 'AACGoToHomePage' });
}

export function GridSizePage() {
  const board = useAppSelector(({ aac }) => aac.board);
  const engine = useAppSelector(({ aac }) => aac.engine);
  return (
    <ChoicePage
      title={t(`${TEXTS}.size_tsx.gridSize`)}
      heading={t(`${TEXTS}.size_tsx.gRIDSIZES`)}
      preview={<BoardPreview />}
      fallback={
        <DefaultSelection
          title="4x3"
          isSelected={board !== undefined && board.id === engine?.defaultBoard}
          onSelected={() => chooseBoard(engine?.defaultBoard ?? '')}
        />
      }
    >
      <SelectionGroup
        items={Object.values(engine?.boards ?? {}).map((item) => ({
          title: formatSize(item),
          value: item.id,
        }))}
        value={board?.id}
        onChange={chooseBoard}
        hideTopBottomBorder
      />
    </ChoicePage>
  );
}

function chooseBorderWidth(width: BorderWidth): void {
  logEvent('aac:borderWidth', { width: BorderWidthCoversion[width] });
  changeBorderWidth(width);
}

export function BorderWidthPage() {
  const { borderWidth } = useAppSelector(({ aac }) => aac.options);
  return (
    <ChoicePage
      title={t(`${TEXTS}.borderWidth_tsx.borderWidth`)}
      heading={t(`${TEXTS}.borderWidth_tsx.bORDERWIDTH`)}
      preview={<BoardPreview />}
      fallback={
        <DefaultSelection
          title={t(`${TEXTS}.borderWidth_tsx.normal`)}
          isSelected={borderWidth === BorderWidth.NORMAL}
          onSelected={() => chooseBorderWidth(BorderWidth.NORMAL)}
        />
      }
    >
      <SelectionGroup<BorderWidth>
        items={getBorderWidthOptions()}
        value={borderWidth}
        onChange={chooseBorderWidth}
        hideTopBottomBorder
      />
    </ChoicePage>
  );
}

function chooseSpacing(value: string): void {
  logEvent('aac:buttonSpacing', { value });
  changeButtonSpacing(value);
}

export function ButtonSpacingPage() {
  const { buttonSpacing } = useAppSelector(({ aac }) => aac.options.other);
  const title = t(`${TEXTS}.buttonSpacing_tsx.buttonSpacing`);
  return (
    <ChoicePage
      title={title}
      heading={title}
      preview={<BoardPreview />}
      fallback={
        <DefaultSelection
          title={t(`${TEXTS}.buttonSpacing_tsx.medium`)}
          isSelected={buttonSpacing === DefaultOptions.other.buttonSpacing}
          onSelected={() => chooseSpacing(DefaultOptions.other.buttonSpacing)}
        />
      }
    >
      <SelectionGroup
        items={getButtonSpacingOptions()}
        value={buttonSpacing}
        onChange={chooseSpacing}
        hideTopBottomBorder
      />
    </ChoicePage>
  );
}

function chooseBackground(color: string): void {
  logEvent('aac:backgroundColor', { color });
  changeBackgroundColor(color);
}

export function BackgroundColorPage() {
  const { backgroundColor } = useAppSelector(({ aac }) => aac.options);
  return (
    <ChoicePage
      title={t(`${TEXTS}.backgroundColor_tsx.backgroundColor`)}
      heading={t(`${TEXTS}.backgroundColor_tsx.cOLORS`)}
      preview={<BoardPreview />}
      fallback={
        <DefaultSelection
          title={t(`${TEXTS}.backgroundColor_tsx.lightGray`)}
          isSelected={backgroundColor === DefaultOptions.backgroundColor}
          onSelected={() => chooseBackground(DefaultOptions.backgroundColor)}
        />
      }
    >
      <ColorSelectionGroup
        items={getColorOptions()}
        value={backgroundColor}
        onChange={chooseBackground}
      />
    </ChoicePage>
  );
}

/** The default colour depends on the word type. */
const wordColorPage =
  (
    option: 'cardColor' | 'borderColor',
    texts: `${typeof TEXTS}.cardColor_tsx` | `${typeof TEXTS}.borderColor_tsx`,
    title: () => string,
    saveColor: (color: string) => void,
  ) =>
  () => {
    const color = useAppSelector(({ aac }) => aac.options[option]);
    const choose = (newColor: string) => {
      logEvent(`aac:${option}`, { color: newColor });
      saveColor(newColor);
    };
    const isFitz = color === 'fitz';
    return (
      <ChoicePage
        title={title()}
        heading={t(`${texts}.cOLORS`)}
        preview={<BoardPreview />}
        fallback={
          <Row
            title={t(`${texts}.fitzgeraldColorScheme`)}
            titleStyle={{ marginLeft: 16 }}
            testID="default"
            accessibilityRole="button"
            isSelected={isFitz}
            LeftElement={<FitzImage />}
            RightElement={<Check isSelected={isFitz} />}
            onPress={() => choose('fitz')}
          />
        }
      >
        <ColorSelectionGroup items={getColorOptions()} value={color} onChange={choose} />
      </ChoicePage>
    );
  };

export const CardColorPage = wordColorPage(
  'cardColor',
  `${TEXTS}.cardColor_tsx`,
  () => t(`${TEXTS}.cardColor_tsx.cardColor`),
  changeCardColor,
);

export const BorderColorPage = wordColorPage(
  'borderColor',
  `${TEXTS}.borderColor_tsx`,
  () => t(`${TEXTS}.borderColor_tsx.borderColor`),
  changeBorderColor,
);
