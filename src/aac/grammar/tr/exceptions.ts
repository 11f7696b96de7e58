const toMap = (rows: Record<string, string>) => new Map(Object.entries(rows));

/** Irregular words, by inflection. */
export const turkishExceptions = {
  plural: toMap({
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
  /** Forms for "my" and "your", without their last letter (m or n). */
  ownership: toMap({ kalp: 'kalbi' }),
  definiteAccusative: toMap({
    tereyağı: 'tereyağını',
    ağız: 'ağzı',
    resim: 'resmi',
    kalp: 'kalbi',
  }),
  dative: toMap({ tereyağı: 'tereyağına', ağız: 'ağza', resim: 'resme', kalp: 'kalbe' }),
  locative: toMap({
    kalp: 'kalpte',
    iphone: 'iphoneda',
    mousepad: 'mousepadde',
    nugget: 'nuggetta',
    tereyağı: 'tereyağında',
    skype: 'skypeda',
    'kablo tv': 'kablo tvde',
    'düz ekran tv': 'düz ekran tvde',
  }),
  presentSimple: toMap({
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
  subjunctive: toMap({ ye: 'yi', de: 'di', et: 'ed', git: 'gid', tat: 'tad' }),
  softenedWords: toMap({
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
