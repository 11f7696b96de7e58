import { Image, View } from 'react-native';
import { pictures } from '#assets/pictures/index.ts';

export const FiveStars = ({ size = 24 }: { size?: number }) => (
  <View style={{ flexDirection: 'row', alignItems: 'center', marginLeft: -4 }}>
    {['1', '2', '3', '4', '5'].map((star) => (
      <Image key={star} source={pictures.testStar} style={{ width: size, height: size }} />
    ))}
  </View>
);
