import type { games as en } from '../en/games.ts';
import type { Translated } from '../keys.ts';

export const games: Translated<typeof en> = {
  games: {
    action: { add: 'Ekle', open: 'Aç', remove: 'Kaldır', view: 'Gör' },
    ingameMaterials: 'Oyundaki Materyaller',
    notPlayedYet: 'Bu oyun henüz oynanmadı',
    similarGames: 'Benzer Oyunlar',
    search: 'Oyunlarda arayın',
    overview: 'Genel Bakış',
    acquirements: 'Kazanımlar',
    // The first percent sign is shown, the second begins the placeholder.
    gameDetail: { knowledge: '%%{percentage} başarı', noData: 'Veri Yok' },
    home: { catalog: 'Katalog' },
    settings: 'Oyun Ayarları',
    drawings: 'Çocuğunuzun Çizimleri',
    updating: 'Güncelleniyor',
    failHeader: 'Başarısız',
    knowledge: 'Bilgi',
    physical: 'Fiziksel Beceriler',
    thinking: 'Düşünme Becerileri',
    gameCount: '{{count}} OYUN',
    gameCountSmall: '{{count}} oyun',
  },
  gameSearchCard: {
    title: 'Oyun mu arıyorsunuz?',
    subtitle: 'Aramayı deneyin',
    button: 'Ara',
  },
  child: {
    category_game_quantity: { one: '{{count}} Oyun', other: '{{count}} Oyun' },
    category_book_quantity: { one: '{{count}} Kitap', other: '{{count}} Kitap' },
  },
  provisioner: {
    level: 'Seviye',
    levelUp: 'Seviye Atladın',
    step: 'ADIM',
    step4Title: 'Hadi bir oyun oynayalım',
    step4Sub: 'Bu deneme oyununu oynayarak oyun dinamiklerini keşfedin.',
    step4Action: 'Başla',
    step5Title: 'Kategori sayfasına dönün',
    step5Sub: 'Ev butonuna basarak, kategori sayfasına geri dönebilirsiniz.',
    newBadgeOpened: 'Yeni rozet açıldı!',
    paused: 'Duraklatıldı',
  },
};
