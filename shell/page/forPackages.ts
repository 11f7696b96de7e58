/** react-native-web as packages from the registry get it, with a name that some of them import. */
export * from 'react-native-web';
export const TurboModuleRegistry = { get: () => null, getEnforcing: () => null };
export const InteractionManager = undefined;
