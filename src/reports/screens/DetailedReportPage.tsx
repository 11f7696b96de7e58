import { Fragment, useEffect, useState } from 'react';
import { View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { t } from '#i18n/lookup.ts';
import { Divider, Navigation, SegmentedButton } from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { PlayedGameList } from '../components/PlayedGameList.tsx';
import { PlayDurationCard, ScoreCard } from '../components/ReportCards.tsx';
import { useVisit } from '../useVisit.ts';

const TABS = [
  { value: 'ONE_WEEK', title: 'mychild.week' },
  { value: 'ONE_MONTH', title: 'mychild.month' },
] as const;

type Tab = (typeof TABS)[number]['value'];

/** Shows the last seven days or four weeks. */
export function DetailedReportPage({
  navigation,
  params,
}: ScreenProps<{ childID?: string; demo?: boolean }>) {
  const selectedId = useAppSelector((state) => state.common.child?.id);
  const [tab, setTab] = useState<Tab>('ONE_WEEK');
  useEffect(() => logEvent('family:mychild:detailed-report'), []);

  const type = tab === 'ONE_WEEK' ? '7days' : '4weeks';
  const childId = params.childID ?? selectedId ?? '';
  const visit = useVisit(navigation);
  const cardProps = { type, childId, demoChild: Boolean(params.demo), visit } as const;
  return (
    <Navigation.Page
      title={t('kavuni.family.mychild.detailedReport.detailedReport_tsx.detailedReport')}
      onBackPress={navigation.goBack}
    >
      <View
        style={{
          width: '100%',
          maxWidth: IS_IPAD ? 620 : undefined,
          alignSelf: 'center',
          padding: 16,
        }}
      >
        <SegmentedButton
          fullWidth
          values={TABS.map(({ value, title }) => ({ value, title: t(title) }))}
          selectedValue={tab}
          onChange={setTab}
        />
      </View>
      <Fragment key={tab}>
        <ScoreCard {...cardProps} />
        <Divider size="thin" />
        <PlayDurationCard {...cardProps} />
        <Divider size="thin" />
        <PlayedGameList type={type} childId={childId} navigation={navigation} visit={visit} />
      </Fragment>
    </Navigation.Page>
  );
}
