export interface Layout {
  /** Keys of the words on the home pages, in the order in which they fill the cells. */
  core: string;
  /** Keys of the folders that the home pages link to, by "row,column". Small boards lack some. */
  links: Record<string, string>;
  /** Keys of the folders on the page "all words". Folders in `links` may be left out. */
  folders: string;
  back: string;
  home: string;
}

/** The smallest first: larger boards add cells around it, so that words keep their position. */
export const sizes = [
  { width: 4, height: 3 },
  { width: 5, height: 4 },
  { width: 6, height: 5 },
];

export const layouts: Record<'en' | 'tr', Layout> = {
  en: {
    core: `
      i want more help you like go stop yes no
      finished dont that where eat drink play to toilet
      please my me is it look can do need
      a the he she we put on in get
      they this see have make come open not with
      am are and feel here there now again give`,
    links: {
      '2,2': 'core',
      '3,0': 'food',
      '3,1': 'play',
      '3,2': 'feelings',
      '3,3': 'wrong',
      '4,0': 'drinks',
      '4,1': 'people',
      '4,2': 'places',
      '4,3': 'talk',
      '4,4': 'questions',
    },
    folders: `
      food drinks play people feelings wrong places talk questions actions
      describe little time body clothes animals house school world`,
    back: 'back',
    home: 'home',
  },
  tr: {
    core: `
      yes this-one more want no help-me stop-it dont-want finished
      give-me i where go toilet what there-is there-is-not
      he-or-she we this with-me close-it come-here look-here you
      my now again not lets-go open-it needed that
      they you-all get do put see like in
      to-me me and with for on here there`,
    links: {
      '2,1': 'wishes',
      '2,2': 'core',
      '3,0': 'food',
      '3,1': 'play',
      '3,2': 'feelings',
      '3,3': 'wrong',
      '4,0': 'drinks',
      '4,1': 'people',
      '4,2': 'places',
      '4,3': 'talk',
      '4,4': 'questions',
    },
    folders: `
      food drinks play people feelings wrong places talk questions
      actions happened describe little time body clothes animals house school world`,
    back: 'geri',
    home: 'ana sayfa',
  },
};
