import { type ComponentType, lazy, Suspense } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Screen } from '#app/navigation/navigators/index.ts';

/** Loads the code of a page when the page first opens. `name` is the module's export to show. */
export function lazyPage<Module extends object>(
  load: () => Promise<Module>,
  name: keyof Module,
): Screen {
  const Page = lazy(async () => ({ default: (await load())[name] as ComponentType<object> }));
  return (props: object) => (
    <Suspense fallback={<View style={styles.blank} />}>
      <Page {...props} />
    </Suspense>
  );
}

const styles = StyleSheet.create({ blank: { flex: 1, backgroundColor: 'white' } });
