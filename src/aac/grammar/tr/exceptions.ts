const table = (rows: Record<string, string>) => new Map(Object.entries(rows));

/** Words whose inflected form no rule gives: a table for each inflection. */
export const turkishExceptions = {
  plural: table({
    'kablo tv': 'kablo tvler',
    ishal: 'ishaller',
    'düz ekran tv': 'düz ekran tvler',
    golf: 'golfler',
    kalp: 'kalpler',
    'baş mouse': 'baş mouselar',
    iphone: 'iphonelar',
    seyahat: 'seyahatler',
    tereyağı: 'tereyağları',
  }),
  /** Without its last letter, which tells the owner. */
  ownership: table({ kalp: 'kalbi' }),
  definiteAccusative: table({
    tereyağı: 'tereyağını',
    ağız: 'ağzı',
    resim: 'resmi',
    kalp: 'kalbi',
  }),
  dative: table({ tereyağı: 'tereyağına', ağız: 'ağza', resim: 'resme', kalp: 'kalbe' }),
  locative: table({
    kalp: 'kalpte',
    iphone: 'iphoneda',
    mousepad: 'mousepadde',
    nugget: 'nuggetta',
    tereyağı: 'tereyağında',
    skype: 'skypeda',
    'kablo tv': 'kablo tvde',
    'düz ekran tv': 'düz ekran tvde',
  }),
  presentSimple: table({
    bil: 'bilir',
    gel: 'gelir',
    ver: 'verir',
    gör: 'görür',
    öl: 'ölür',
    al: 'alır',
    kal: 'kalır',
    san: 'sanır',
    var: 'varır',
    bul: 'bulur',
    dur: 'durur',
    ol: 'olur',
    vur: 'vurur',
    et: 'eder',
    git: 'gider',
    tat: 'tadar',
  }),
  subjunctive: table({ ye: 'yi', de: 'di', et: 'ed', git: 'gid', tat: 'tad' }),
  softenedWords: table({
    simit: 'simid',
    bant: 'band',
    'yara bant': 'yara band',
    vücut: 'vücud',
    renk: 'reng',
    cilt: 'cild',
    yoğurt: 'yoğurd',
    cep: 'ceb',
    omuz: 'omz',
  }),
};

export const { softenedWords } = turkishExceptions;
