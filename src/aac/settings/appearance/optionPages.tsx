import { useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { t } from '#i18n/lookup.ts';
import { BorderWidth } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { Row } from '#packages/kavuni-ui/index.ts';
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
import { ChoicePage, SelectionPage } from '../ChoicePage.tsx';
import { Check, ColorSelectionGroup, DefaultSelection, FitzImage } from '../optionComponents.tsx';
import {
  formatSize,
  getBorderWidthOptions,
  getButtonSpacingOptions,
  getColorOptions,
  getDisplayOptions,
} from './appearanceOptions.ts';
import { BoardPreview } from './BoardPreview.tsx';

const TEXT_PREFIX = 'kavuni.aac.screens.settings.appearanceSettings';

function chooseDisplayType(displayType: string): void {
  logEvent('aac:displayType', { displayType });
  changeDisplayType(displayType);
}

export function DisplayTypePage() {
  const displayType = useAppSelector(({ aac }) => aac.displayType);
  return (
    <SelectionPage
      title={t(`${TEXT_PREFIX}.display_tsx.display`)}
      heading={t(`${TEXT_PREFIX}.display_tsx.dISPLAYINGTYPE`)}
      preview={<BoardPreview />}
      items={getDisplayOptions()}
      value={displayType}
      defaultValue={DefaultOptions.other.displayType}
      defaultTitle={t(`${TEXT_PREFIX}.display_tsx.imageAndLabel`)}
      onChange={chooseDisplayType}
    />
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
    <SelectionPage
      title={t(`${TEXT_PREFIX}.size_tsx.gridSize`)}
      heading={t(`${TEXT_PREFIX}.size_tsx.gRIDSIZES`)}
      preview={<BoardPreview />}
      items={Object.values(engine?.boards ?? {}).map((item) => ({
        title: formatSize(item),
        value: item.id,
      }))}
      value={board?.id}
      defaultValue={engine?.defaultBoard ?? ''}
      defaultTitle="4x3"
      onChange={chooseBoard}
    />
  );
}

function chooseBorderWidth(width: BorderWidth): void {
  logEvent('aac:borderWidth', { width: BorderWidthCoversion[width] });
  changeBorderWidth(width);
}

export function BorderWidthPage() {
  const { borderWidth } = useAppSelector(({ aac }) => aac.options);
  return (
    <SelectionPage
      title={t(`${TEXT_PREFIX}.borderWidth_tsx.borderWidth`)}
      heading={t(`${TEXT_PREFIX}.borderWidth_tsx.bORDERWIDTH`)}
      preview={<BoardPreview />}
      items={getBorderWidthOptions()}
      value={borderWidth}
      defaultValue={BorderWidth.NORMAL}
      defaultTitle={t(`${TEXT_PREFIX}.borderWidth_tsx.normal`)}
      onChange={chooseBorderWidth}
    />
  );
}

function chooseSpacing(value: string): void {
  logEvent('aac:buttonSpacing', { value });
  changeButtonSpacing(value);
}

export function ButtonSpacingPage() {
  const { buttonSpacing } = useAppSelector(({ aac }) => aac.options.other);
  const title = t(`${TEXT_PREFIX}.buttonSpacing_tsx.buttonSpacing`);
  return (
    <SelectionPage
      title={title}
      heading={title}
      preview={<BoardPreview />}
      items={getButtonSpacingOptions()}
      value={buttonSpacing}
      defaultValue={DefaultOptions.other.buttonSpacing}
      defaultTitle={t(`${TEXT_PREFIX}.buttonSpacing_tsx.medium`)}
      onChange={chooseSpacing}
    />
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
      title={t(`${TEXT_PREFIX}.backgroundColor_tsx.backgroundColor`)}
      heading={t(`${TEXT_PREFIX}.backgroundColor_tsx.cOLORS`)}
      preview={<BoardPreview />}
      fallback={
        <DefaultSelection
          title={t(`${TEXT_PREFIX}.backgroundColor_tsx.lightGray`)}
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
    textPrefix: `${typeof TEXT_PREFIX}.cardColor_tsx` | `${typeof TEXT_PREFIX}.borderColor_tsx`,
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
        heading={t(`${textPrefix}.cOLORS`)}
        preview={<BoardPreview />}
        fallback={
          <Row
            title={t(`${textPrefix}.fitzgeraldColorScheme`)}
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
  `${TEXT_PREFIX}.cardColor_tsx`,
  () => t(`${TEXT_PREFIX}.cardColor_tsx.cardColor`),
  changeCardColor,
);

export const BorderColorPage = wordColorPage(
  'borderColor',
  `${TEXT_PREFIX}.borderColor_tsx`,
  () => t(`${TEXT_PREFIX}.borderColor_tsx.borderColor`),
  changeBorderColor,
);
