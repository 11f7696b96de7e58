import { Text, View } from 'react-native';

export function StartupRoot() {
  return (
    <View>
      <Text>Kavuni</Text>
    </View>
  );
}
