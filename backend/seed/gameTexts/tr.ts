/*
 * Supplies the Turkish wording of the parents' texts, keyed by the same game names as the other
 * languages. index.ts files the constant under `tr`; apart from that, the module has no behaviour
 * and keeps no state that changes. The type import from en.ts ties the set of keys to the English
 * one and disappears when the code is built. Keys remain the plain English identifiers, because
 * they are what games.ts and the lookup use; just the strings are translated. The text contains
 * letters such as ş, ğ and ı, so the file has to be saved as UTF-8, or they would come out
 * garbled.
 */
import type { en, GameTexts } from './en.ts';

/**
 * Each English key must occur here with all four strings, or the type check fails. The parent is
 * addressed politely, as in "Çocuğunuz" and "siz", whereas the Turkish summaries in games.ts speak
 * to the child in the familiar form, such as "bul"; a sentence moved from one place to the other
 * needs its verb changed. The skills under `thinking` and `physical` are verbal nouns, such as
 * "sayma" or "sürükleme", apart from the question for daily-routine. The animal's call stands in
 * curly quotes, which need no escape inside a single-quoted string. Numbers are written as words,
 * so "Sekiz" and "Altı" must follow the game when its content changes.
 */
export const tr: Record<keyof typeof en, GameTexts> = {
  'shapes-sorting': {
    description:
      'Dairelerin, karelerin ve üçgenlerin her birinin bir yuvası var. Çocuğunuz her şekli ait olduğu yere sürükler. Zaman sınırı yoktur; yerine uymayan şekil usulca geri kayar.',
    knowledge: 'Basit şekillerin adları',
    thinking: 'Karşılaştırma ve ayırma',
    physical: 'Tek parmakla sürükleme',
  },
  colours: {
    description:
      'Boya kutuları renklerini bekliyor. Çocuğunuz bir rengin adını duyar, o rengi bulur ve resmi onunla boyar. Resimler sade, alanlar geniş, çizgiler belirgindir.',
    knowledge: 'Sekiz rengin adı',
    thinking: 'Renkleri ayırt etme',
    physical: 'Seçilen yere dokunma',
  },
  'animal-sounds': {
    description:
      'Kim “möö” diyor? Çiftlikte saklanan hayvanlar seslerini duyuruyor. Çocuğunuz dinler ve sesi çıkaran hayvana dokunur.',
    knowledge: 'Hayvanlar ve sesleri',
    thinking: 'Dikkatle dinleme',
    physical: 'Doğru anda dokunma',
  },
  'first-words': {
    description:
      'Evden ve bahçeden tanıdık şeyler, teker teker. Çocuğunuz bir resim görür, adını duyar ve onu diğerlerinin arasında yeniden bulur. Hangi kelimelerin çalışılacağını siz seçersiniz.',
    knowledge: 'Günlük eşyaların adları',
    thinking: 'Kelimeyi resimle eşleştirme',
    physical: 'Parmakla gösterme',
  },
  emotions: {
    description:
      'Mutlu mu, üzgün mü, kızgın mı, yoksa şaşkın mı? Sevimli yüzler bir duyguyu gösterir, kısa bir sahne de nedenini anlatır. Çocuğunuz duyguya uyan yüzü seçer.',
    knowledge: 'Altı duygunun adı',
    thinking: 'Yüz ifadelerini okuma',
    physical: 'Aynı yüz ifadesini yapma',
  },
  counting: {
    description:
      'Bir elma, iki elma, üç elma. Çocuğunuz meyveleri sepete koyarken bir ses de onunla birlikte sayar. Sonra sıra doğru sayıyı bulmaya gelir.',
    knowledge: 'Ona kadar sayılar',
    thinking: 'Teker teker sayma',
    physical: 'Nesneleri sırayla taşıma',
  },
  puzzles: {
    description:
      'Yerine tık diye oturan büyük parçalar. Tamamlanmış resim altta hafifçe görünür; böylece çocuğunuz sıradaki parçanın nereye gideceğini hep bilir.',
    knowledge: 'Bir resmin parçaları',
    thinking: 'Parçalardan bütünü görme',
    physical: 'Parçaları tam yerine koyma',
  },
  'tooth-brushing': {
    description:
      'Lavabonun başında küçük bir arkadaş yardım bekliyor. Çocuğunuz adım adım diş macununu açar, dişlerin her yanını fırçalar ve ağzını çalkalatır; hep aynı sırayla, tıpkı evdeki gibi.',
    knowledge: 'Diş fırçalamanın adımları',
    thinking: 'Sırayı takip etme',
    physical: 'Küçük daireler çizme',
  },
  'matching-shadows': {
    description:
      'Her şeyin bir gölgesi var, ama hangisi? Çocuğunuz resimlerle gölgelerini bir araya getirir.',
    knowledge: 'Tanıdık nesnelerin dış hatları',
    thinking: 'Bir nesneyi dış hatlarından tanıma',
    physical: 'Tek parmakla sürükleme',
  },
  music: {
    description:
      'Bir ksilofon, bir davul ve bir çan. Çocuğunuz gönlünce çalar ya da ışıkları izleyerek tanıdık bir ezgiyi çıkarır. Burada yanlış nota yoktur.',
    knowledge: 'Çalgıların sesleri',
    thinking: 'Bir örüntüyü izleme',
    physical: 'Ritme uygun dokunma',
  },
  bubbles: {
    description:
      'Yumuşacık baloncuklar yükselir, her dokunuşta biri patlar. Durulmak, bir nefes almak ve bakarken dokunmayı denemek için sakin bir oyun.',
    knowledge: 'Büyük ve küçük',
    thinking: 'Hareket eden bir şeyi izleme',
    physical: 'Bakma ve dokunmayı birlikte kullanma',
  },
  memory: {
    description:
      'İki kart çevir, eşini bul. Oyun çok az kartla başlar; kart sayısı ancak işler yolunda gittikçe artar.',
    knowledge: 'Aynı ve farklı',
    thinking: 'Bir yeri akılda tutma',
    physical: 'Dokunarak kart çevirme',
  },
  letters: {
    description:
      'Dokunulacak ve üzerinden çizilecek harfler. Her harf kendi sesini söyler ve o sesle başlayan bir şeyi yanında getirir.',
    knowledge: 'Harfler ve sesleri',
    thinking: 'Harfi sesiyle eşleştirme',
    physical: 'Çizgiyi parmakla izleme',
  },
  'daily-routine': {
    description:
      'Uyanmak, giyinmek, kahvaltı etmek. Çocuğunuz bir günün resimlerini sıraya dizer. Birlikte oynamak ve kendi gününüzden söz etmek iyi gelir.',
    knowledge: 'Günün bölümleri',
    thinking: 'Önce ne olur, sonra ne olur?',
    physical: 'Kartları yan yana dizme',
  },
  opposites: {
    description:
      'Büyük ve küçük, sıcak ve soğuk, dolu ve boş. Resimler birbirinin zıddıyla eşleşir, bir ses de ikisinin adını söyler.',
    knowledge: 'Nesneleri niteleyen kelimeler',
    thinking: 'Farkı görme',
    physical: 'Tek parmakla sürükleme',
  },
  'first-touch': {
    description:
      'İlk oyunların ilki. Bir top dokunulmayı, bir civciv arkadaşına götürülmeyi, baloncuklar da patlatılmayı bekliyor. Bu oyundan sonra çocuğunuz diğer oyunlar için gereken her şeyi bilir.',
    knowledge: 'Ekranda oyun nasıl oynanır?',
    thinking: 'Bir dokunuşun ne yaptığını görme',
    physical: 'Dokunma ve sürükleme',
  },
  'talking-board': {
    description:
      'İletişim panolarını açar. Çocuğunuz konuşan resimlerle ne istediğini, ne gördüğünü ve nasıl hissettiğini size anlatabilir.',
    knowledge: 'Söylemek istediklerinin kelimeleri',
    thinking: 'Düşüncesine uygun resmi seçme',
    physical: 'Parmakla gösterme',
  },
  'make-a-face': {
    description: 'Bir arkadaş yüzüyle bir duygu gösterir, çocuğunuz da aynısını yapar.',
    knowledge: 'Duyguların yüzdeki hâli',
    thinking: 'Kendini başkasıyla karşılaştırma',
    physical: 'Yüzünü bilerek hareket ettirme',
  },
};
