export const packages = {
  'kavuni-ui': { navigation_tsx: { goBack: 'Go Back' } },
};
