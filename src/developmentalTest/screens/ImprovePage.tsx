import { StyleSheet, View } from 'react-native';
import { pictures } from '#assets/pictures/index.ts';
import { Divider } from '#common/widgets/Divider.tsx';
import { t } from '#i18n/lookup.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { PillButton } from '../components/BottomBar.tsx';
import { Chip } from '../components/Chip.tsx';
import { HeaderTexts } from '../components/HeaderTexts.tsx';
import { TestPage } from '../components/TestPage.tsx';
import type { ChosenKeys } from '../flowPages.ts';

const TEXT_PREFIX = 'kavuni.shared.developmentalTest.improvePage_tsx';

/** Not translated, since the exercises practise English sounds. */
const SOUNDS = [
  ['b', '<b>/b/</b>   <b>b</b>ook, el<b>b</b>ow, tu<b>b</b>e'],
  ['d', '<b>/d/</b>   <b>d</b>og, san<b>d</b>wich, frien<b>d</b>'],
  ['h', '<b>/h/</b>   <b>h</b>i, a<b>h</b>ead'],
  ['m', '<b>/m/</b>   <b>m</b>onkey, ma<b>m</b>a, ja<b>m</b>'],
  ['n', '<b>/n/</b>   <b>n</b>ut, mo<b>n</b>key, moo<b>n</b>'],
  ['p', '<b>/p/</b>   <b>p</b>ie, pa<b>p</b>er, na<b>p</b>'],
  ['f', '<b>/f/</b>   <b>f</b>eet, co<b>ff</b>ee, bee<b>f</b>'],
  ['g', '<b>/g/</b>   <b>g</b>oat, trian<b>g</b>le, e<b>gg</b>'],
  ['k', '<b>/k/</b>   <b>c</b>at, ba<b>c</b>on , boo<b>k</b>'],
  ['t', '<b>/t/</b>   <b>t</b>wo, ki<b>tt</b>en, ha<b>t</b>'],
  ['w', '<b>/w/</b>   <b>w</b>in, a<b>w</b>ay, pa<b>w</b>'],
  ['ng', '<b>ng</b>   wi<b>ng</b>, ki<b>ng</b>'],
  ['kw', '<b>/kw/</b>   <b>qu</b>iz'],
  ['ch', '<b>ch</b>   <b>ch</b>air, tea<b>ch</b>er, spee<b>ch</b>'],
  ['sh', '<b>sh</b>   <b>sh</b>oe, wi<b>sh</b>'],
  ['j', '<b>j</b>   <b>j</b>ar, <b>j</b>eep'],
  ['y', '<b>y</b>   <b>y</b>es, <b>y</b>olk'],
  ['r', '<b>r/</b>   <b>r</b>abbit, shi<b>r</b>t, ja<b>r</b>'],
  ['l', '<b>/l/</b>   <b>l</b>eg, vo<b>ll</b>eyba<b>ll</b>'],
  ['v', '<b>/v/</b>   <b>v</b>et, bra<b>v</b>e'],
  ['z', '<b>/z/</b>   <b>z</b>oo, ro<b>se</b>'],
  ['th', '<b>th</b>   <b>th</b>umb, brea<b>th</b>, ba<b>th</b>'],
  ['gr', '<b>/gr/</b>   <b>gr</b>ab, <b>gr</b>ace, <b>gr</b>een'],
] as const;

interface ImprovePageProps {
  sounds: ChosenKeys;
  toggleSound: (key: string) => void;
  onContinue: () => void;
}

export function ImprovePage({ sounds, toggleSound, onContinue }: ImprovePageProps) {
  const logAndContinue = () => {
    logEvent('app:developmentalTest:improvements', { sounds: JSON.stringify(sounds) });
    onContinue();
  };
  return (
    <TestPage
      bar={
        <PillButton
          title={t('kavuni.shared.developmentalTest.disorders_tsx.continue')}
          testID="improveContinue"
          onPress={logAndContinue}
        />
      }
    >
      <View style={styles.header}>
        <HeaderTexts
          category={t(`${TEXT_PREFIX}.soundDevelopment`)}
          imageSource={pictures.testAbc}
          title={t(`${TEXT_PREFIX}.whichOfTheFollowingSoundsDoesYourChildNeedToImprove`)}
          description=""
        />
        <Divider style={styles.divider} />
      </View>
      <View style={styles.list}>
        {SOUNDS.map(([key, text]) => (
          <Chip
            key={key}
            testID={`sound-${key}`}
            title={text}
            rich
            isChosen={Object.hasOwn(sounds, key)}
            onPress={() => toggleSound(key)}
          />
        ))}
      </View>
    </TestPage>
  );
}

const styles = StyleSheet.create({
  header: { alignSelf: 'center', width: '100%', maxWidth: 520 },
  divider: { marginVertical: 12 },
  list: { alignSelf: 'center', width: '100%', maxWidth: 640, gap: 10 },
});
