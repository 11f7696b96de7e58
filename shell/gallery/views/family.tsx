import { View } from 'react-native';
import { FAMILY_MARGIN } from '#app/constants/layout.ts';
import {
  Card,
  Divider,
  Gallery,
  Loading,
  LoadingCard,
  ModalPicker,
  ObjectIDCode,
  Section,
  TopHeader,
} from '#common/widgets/index.ts';
import type { Specimen } from '../specimen.ts';

const sampleImage = (hue: number) =>
  `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 4 3"><rect width="4" height="3" fill="hsl(${hue} 80% 75%)"/><circle cx="2" cy="1.5" r="0.8" fill="hsl(${hue} 80% 55%)"/></svg>`)}`;

const yesterday = new Date(Date.now() - 86_400_000);

export const family: Specimen[] = [
  {
    name: 'TopHeader',
    noPadding: true,
    draw: () => <TopHeader text="Games" top={20} marginHorizontal={FAMILY_MARGIN} />,
  },
  {
    name: 'Section and Divider',
    noPadding: true,
    draw: () => (
      <View style={{ gap: 16, paddingVertical: 16 }}>
        <Section text="New games" style={{ marginHorizontal: FAMILY_MARGIN }} />
        <Divider />
        <Divider inset />
        <Divider thick />
      </View>
    ),
  },
  {
    name: 'Card',
    noPadding: true,
    draw: () => (
      <View style={{ paddingVertical: 12 }}>
        <Card
          title="Playing together"
          subtitle="5 minutes to read"
          category="Play"
          createdAt={yesterday}
        />
        <Card
          title="On a picture"
          subtitle="By our team"
          createdAt={yesterday}
          backgroundImage={sampleImage(280)}
        />
      </View>
    ),
  },
  { name: 'LoadingCard (moves on iOS)', noPadding: true, draw: () => <LoadingCard /> },
  { name: 'Loading', draw: () => <Loading text="Getting the games ready" /> },
  {
    name: 'Gallery',
    draw: () => <Gallery edge={0} images={[sampleImage(200), sampleImage(120), sampleImage(20)]} />,
  },
  { name: 'ObjectIDCode', draw: () => <ObjectIDCode id="5f3a0c9be138230001a0b1c2" /> },
  {
    name: 'ModalPicker',
    draw: () => (
      <ModalPicker
        title="Practise on"
        initKey="mon"
        data={[
          { key: 'week', label: 'Weekdays', section: true },
          { key: 'mon', label: 'Monday' },
          { key: 'tue', label: 'Tuesday' },
        ]}
      />
    ),
  },
];
