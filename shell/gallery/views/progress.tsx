import { View } from 'react-native';
import { Circle } from 'react-native-svg';
import { CircularProgress, KavuniText, SimpleCircularProgress } from '#packages/kavuni-ui/index.ts';
import { ThemedCard } from '#packages/kavuni-ui/ThemedCard.tsx';
import type { Specimen } from '../specimen.ts';

const rowStyle = { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 16 } as const;

export const progress: Specimen[] = [
  {
    name: 'SimpleCircularProgress',
    draw: () => (
      <View style={rowStyle}>
        {[0, 25, 60, 100].map((fill) => (
          <SimpleCircularProgress key={fill} fill={fill}>
            <KavuniText variant="caption">{fill}</KavuniText>
          </SimpleCircularProgress>
        ))}
        <SimpleCircularProgress fill={75} size="large">
          <KavuniText variant="headline">75%</KavuniText>
        </SimpleCircularProgress>
      </View>
    ),
  },
  {
    name: 'CircularProgress',
    draw: () => (
      <View style={rowStyle}>
        <CircularProgress
          size={88}
          width={8}
          fill={50}
          tintColor="#00adfe"
          backgroundColor="#bfeaff"
        />
        <CircularProgress
          size={88}
          width={8}
          backgroundWidth={3}
          fill={60}
          arcSweepAngle={240}
          rotation={240}
          lineCap="round"
          tintColor="#a550f0"
          backgroundColor="#e8d3fb"
        />
        <CircularProgress
          size={88}
          width={8}
          fill={70}
          rotation={0}
          tintColor="#49d769"
          backgroundColor="#d1f5d9"
          dashedTint={{ width: 6, gap: 3 }}
          dashedBackground={{ width: 6, gap: 3 }}
        />
        <CircularProgress
          size={88}
          width={4}
          padding={10}
          fill={35}
          rotation={0}
          tintColor="#ff638e"
          backgroundColor="#ffd8e3"
          renderCap={({ center }) => <Circle cx={center.x} cy={center.y} r={7} fill="#ff638e" />}
        />
      </View>
    ),
  },
  {
    name: 'ThemedCard',
    draw: () =>
      (['card', 'secondaryBackground', 'secondary', '#ffe5bf'] as const).map((background) => (
        <ThemedCard
          key={background}
          background={background}
          style={{ paddingHorizontal: 20, paddingBottom: 16 }}
        >
          <KavuniText variant="headline" style={background === '#ffe5bf' && { color: 'black' }}>
            {background}
          </KavuniText>
        </ThemedCard>
      )),
  },
];
