import { hardenLastLetter } from './sounds.ts';

/** The compound nouns on the cards. Their last word ends in a possessive suffix. */
const COMPOUNDS = `
tv dizisi, elma püresi, sırt ağrısı, büro klasörü, arife günü, kabartma tozu, top havuzu,
muz demeti, yara bandı, taban kayacı, basketbol topu, plaj topu, soya filizi, sığır eti,
kuş üzümü, brezilya fındığı, galeta unu, baloncuk karışımı, pasta kabı, kek karışımı,
kek kalıbı, şeker kamışı, pudra şekeri, kedi yatağı, şarj cihazı, çiğneme tüpü, tavuk göğsü,
tavuk bacağı, çocuk kanalı, cips paketi, yılbaşı süsü, yılbaşı ışığı, hindistan cevizi,
boyama kitabı, komedi kanalı, iletişim kitabı, iletişim cihazı, bilgisayar oyunu,
bilgisayar hoparlörü, köşe dolabı, kulak çubuğu, öksürük şurubu, bisiklet kaskı, parmak zili,
diş ipi, tatlı menüsü, bulaşık bezi, köpek yatağı, alıştırma bardağı, davul çubuğu,
disfaji bardağı, yumurta kabı, yumurta akı, evcilik oyunu, dosya dolabı, parmak boyası,
ilk yardım kiti, futbol topu, futbol takımı, sos kabı, saç örgüsü, saç at kuyruğu,
jambon paketi, hamburger kartonu, el mikseri, yatak başlğı, ayakkabı topuğu, oyun kolu,
judo kemeri, meyve suyu sıkacağı, tuş takımı, kurban bayramı, misket limonu, saklama kabı,
ölçme kabı, i̇laç dolabı, hafıza kartı, cep telefonu, telefon kabı, cep telefonu kapağı,
not defteri, zeytin yağı, otobüs kartı, yaban havucu, hamur işi, pikan cevizi, biber değirmeni,
çam fıstığı, antep fıstığı, oyun hamuru, polis telsizi, taşınabilir iletişim kitabı,
ramazan bayramı, yemek tarifi, pirinç paketi, fincan tabağı, sek sek oyunu, duyu tüpü,
şekil oyunu, deniz kabuğu, müzik seti, bulyon küpü, çilek reçeli, güneş gözlüğü, masa örtüsü,
pizza siparişi, tavla oyunu, çay poşeti, çay kaşığı, el bezi, diş macunu, iç çamaşırı,
giysi dolabı, kol saati, sırt çantası, çöp torbası, doğumgünü pastası, yazı tahtası,
brüksel lahanası, havuç çorbası, kedi maması, güvenlik kamerası, tavan lambası, tavuk çorbası,
çin lâhanası, kesme tahtası, elbise askısı, bebek karyolası, el işi masası, yemek masası,
köpek maması, tuvalet masası, kulak damlası, paskalya yumurtası, yumurta sarısı, ekmek arası,
parmak kuklası, kızartma tavası, ızgara tavası, grup çalışması, saç fırçası, baş ağrısı,
ütü masası, su ısıtıcısı, cep telefonu kamerası, cep telefonu numarası, mantar çorbası,
soğan çorbası, boya fırçası, yulaf lapası, binicilik şapkası, okul çantası, kol askısı,
boğaz ağrısı, karın ağrısı, alt toprak tabakası, paket hamburger ve patates kızartması,
domates çorbası, diş ağrısı, diş fırçası, üst toprak tabakası, sebze çorbası, su tabancası,
web kamerası, fırın tepsisi, kuş kafesi, hesap makinesi, fotoğraf makinesi,
profesyonel fotoğraf makinesi, gevrek kasesi, kahve makinesi, bilgisayar sandalyesi,
yemek sandalyesi, bulaşık makinesi, baş işaretçisi, mama sandalyesi, patates püresi, zil sesi,
bezelye tanesi, fıstık ezmesi, fotokopi makinesi, fen bilgisi, yüzücü bonesi, telefon ahizesi,
bezelye konservesi, ananas konservesi, tost makinesi, çamaşır makinesi, başörtüsü, plaj havlusu,
gevrek kutusu, iletişim panosu, kızılcık sosu, dondurulmuş gıda kutusu, beslenme kutusu,
boya kutusu, makarna sosu, kalem kutusu, domates sosu, oyuncak kutusu, anaokulu, beden eğitimi,
ayak bileği, elma suyu, sandviç ekmeği, banyo paspası, balkabağı, kek dilimi, çin yemeği,
kızılcık suyu, akşam yemeği, gözyaşı, buzdolabı, tahıl ekmeği, üzüm suyu, greyfurt suyu,
yerçekimi, haftasonu, öğle yemeği, samanyolu, gökkuşağı, paket servis çin yemeği, domates suyu,
domates dilimi, lades kemiği, paket hint yemeği, ananas suyu, mısır gevreği, portakal suyu,
kedi bisküvileri, peynir dilimleri, tavuk parçaları, koltuk değnekleri, köpek bisküvileri,
ölçü kapları, ölçü kaşıkları, olimpiyat oyunları, soğan halkaları, kümes hayvanları,
bilgisayar programları
`;

/** Stems that `stemOf` would get wrong. */
const IRREGULAR = new Map(
  Object.entries({
    'tavuk göğsü': 'tavuk göğüs',
    'yılbaşı süsü': 'yılbaşı süs',
    'yatak başlğı': 'yatak başlık',
    'zeytin yağı': 'zeytin yağ',
    'kuş kafesi': 'kuş kafes',
    'zil sesi': 'zil ses',
    'kızılcık sosu': 'kızılcık sos',
    'makarna sosu': 'makarna sos',
    'domates sosu': 'domates sos',
    'banyo paspası': 'banyo paspas',
  }),
);

/** Removes the possessive suffix: "kedi yatağı" becomes "kedi yatak". */
function stemOf(noun: string): string {
  if (/(leri|ları)$/.test(noun)) return noun.slice(0, -1);
  if (/[aeıioöuü][sy][aeıioöuü]$/.test(noun)) return noun.slice(0, -2);
  return hardenLastLetter(noun.slice(0, -1));
}

/** The plural and other possessive suffixes are added to the stem. */
export const compoundNounStems = new Map(
  COMPOUNDS.trim()
    .split(/,\s+/)
    .map((noun) => [noun, IRREGULAR.get(noun) ?? stemOf(noun)]),
);
