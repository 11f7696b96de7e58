/** `react-native` for packages: react-native-web, and two exports that it lacks but some packages import. */
export * from 'react-native-web';
export const TurboModuleRegistry = { get: () => null, getEnforcing: () => null };
export const InteractionManager = undefined;
