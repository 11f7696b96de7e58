import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { KavuniText } from '#packages/kavuni-ui/index.ts';
import type { Specimen } from '../specimen.ts';

const KIT_VARIANTS = [
  'bigTitle',
  'title3',
  'title1',
  'title2',
  'headline',
  'label',
  'overline',
  'paragraph',
  'body',
  'caption',
  'buttonMedium',
  'buttonSmall',
] as const;

const APP_VARIANTS = [
  'display1',
  'display2',
  'display3',
  'display4',
  'display5',
  'title',
  'button1',
  'button2',
  'button3',
  'buttonNormal',
  'body1',
  'body2',
  'body3',
  'body4',
  'body1Wiki',
  'body2Wiki',
  'subbody1',
  'subbody2',
  'subbody3',
  'subbody4',
  'subbody5',
  'footer1',
  'footer2',
  'footer3',
  'footer4',
] as const;

const RICH_TEXT =
  'Plain, <b>bold</b>, <i>italic</i>, <l>struck</l>, <u>underlined</u>, <b>bold and <i>italic</i></b>, <l>struck, <u>underlined</u></l>.';

export const typography: Specimen[] = [
  {
    name: 'KavuniText',
    draw: () =>
      KIT_VARIANTS.map((variant) => (
        <KavuniText key={variant} variant={variant}>
          {variant}: every child plays
        </KavuniText>
      )),
  },
  {
    name: 'KavuniText colours',
    draw: () =>
      (['textPrimary', 'textSecondary', 'textTertiary', 'primary', 'danger'] as const).map(
        (color) => (
          <KavuniText key={color} variant="body" color={color}>
            {color}
          </KavuniText>
        ),
      ),
  },
  {
    name: 'Rich text',
    draw: () => (
      <>
        <KavuniText variant="body" rich>
          {RICH_TEXT}
        </KavuniText>
        <KavuniText variant="body" rich>
          {'3 < 5 and <b>this stays as written</b>'}
        </KavuniText>
      </>
    ),
  },
  {
    name: 'AppText, the older screens (light ground only)',
    draw: () =>
      APP_VARIANTS.map((variant) => (
        <AppText key={variant} variant={variant}>
          {variant}: every child plays
        </AppText>
      )),
  },
];
