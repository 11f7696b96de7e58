/** The sounds of the family app's interface. */
export const KavuniSoundController = {
  popSound(): void {},
};
