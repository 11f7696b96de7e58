import { AppRegistry, Pressable } from 'react-native';
import { Row } from '../../src/child/rows/Row.tsx';

const RowAlone = ({ onPress }: { onPress: () => void }) => (
  <Row isOpen side="above" insets={[0, 0]} onScroll={() => {}}>
    <Pressable testID="card" onPress={onPress} />
  </Row>
);

AppRegistry.registerComponent('row', () => RowAlone);
