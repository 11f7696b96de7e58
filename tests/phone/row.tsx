import { AppRegistry, Pressable } from 'react-native';
import { Row } from '../../src/child/rows/Row.tsx';

/** Nothing but a row of child mode with one card, sliding in. */
const RowAlone = ({ onPress }: { onPress: () => void }) => (
  <Row isOpen side="above" insets={[0, 0]} onScroll={() => {}}>
    <Pressable testID="card" onPress={onPress} />
  </Row>
);

AppRegistry.registerComponent('row', () => RowAlone);
