export interface Layout {
  /** The first pages' words, the most used first: the order in which cells are filled. */
  core: string;
  /** Cells of every first page that open a folder, by "row,column"; smaller boards lack the outer ones. */
  links: Record<string, string>;
  /** The folders on the page "all words"; those on every first page may be left out. */
  folders: string;
  back: string;
  home: string;
}

/** The last two grow outwards from the first, so a word on its first page keeps its place in all. */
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
