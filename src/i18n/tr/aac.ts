import type { aac as en } from '../en/aac.ts';
import type { Translated } from '../keys.ts';

export const aac: Translated<typeof en> = {
  pages: {
    settings: {
      settings_tsx: {
        voices: 'Sesler',
        accessMethod: 'Erişim Yöntemi',
        grammarContent: 'Dil Bilgisi ve İçerik',
      },
      grammar_tsx: {
        grammar: 'Dil Bilgisi',
        content: 'İçerik',
        verbs: 'Fiiller',
        nouns: 'İsimler',
        pronouns: 'Zamirler',
        preposition: 'Edatlar',
        adjectives: 'Sıfatlar',
        adverb: 'Zarflar',
        demonstrativePronouns: 'İşaret Zamirleri',
        people: 'Kişiler',
        actions: 'Eylemler',
        places: 'Yerler',
        socials: 'Sosyal İfadeler',
        miscellaneous: 'Çeşitli',
      },
      voice_tsx: {
        aCCENT: 'AKSAN',
        hiMyNameIs: 'Merhaba, benim adım',
      },
      accessMethod_tsx: {
        dIRECTACCESS: 'DOĞRUDAN ERİŞİM',
        holdDuration: 'Basılı Tutma Süresi',
        popUps: 'Açılır Pencereler',
      },
    },
  },
  dashboard_tsx: {
    typeSomething: 'Bir şeyler yazın',
  },
  utils: {
    settingsUtils_ts: {
      voice: 'Ses',
    },
    morePopupItems_tsx: {
      noTextToCopy: 'Kopyalanacak metin yok',
    },
  },
  screens: {
    settings: {
      settings_tsx: {
        appearance: 'Görünüm',
        aBOUT: 'HAKKINDA',
        done: 'Bitti',
        shortcutButton: 'Kısayol Düğmesi',
      },
      optionComponents_tsx: {
        useDefaultChoice: 'Varsayılanı Kullan',
      },
      appearanceSettings: {
        appearance_tsx: {
          imageAndLabel: 'Resim ve Yazı',
          image: 'Resim',
          label: 'Yazı',
          hairline: 'En İnce',
          thin: 'İnce',
          normal: 'Normal',
          thick: 'Kalın',
          veryThick: 'Çok Kalın',
          appearance: 'Görünüm',
          vIEW: 'PANO',
          gridSize: 'Izgara Boyutu',
          backgroundColor: 'Arka Plan Rengi',
          bUTTONS: 'DÜĞMELER',
          display: 'Gösterim',
          cardColor: 'Kart Rengi',
          borderColor: 'Kenarlık Rengi',
          borderWidth: 'Kenarlık Kalınlığı',
          colorCode: 'Renk Kodu',
          buttonSpacing: 'Düğme Aralığı',
        },
        size_tsx: {
          gridSize: 'Izgara Boyutu',
          gRIDSIZES: 'IZGARA BOYUTLARI',
        },
        display_tsx: {
          display: 'Gösterim',
          imageAndLabel: 'Resim ve Yazı',
          dISPLAYINGTYPE: 'GÖSTERİM TÜRÜ',
        },
        backgroundColor_tsx: {
          backgroundColor: 'Arka Plan Rengi',
          cOLORS: 'RENKLER',
          lightGray: 'Açık Gri',
        },
        borderColor_tsx: {
          borderColor: 'Kenarlık Rengi',
          fitzgeraldColorScheme: 'Fitzgerald Renk Düzeni',
          cOLORS: 'RENKLER',
        },
        borderWidth_tsx: {
          borderWidth: 'Kenarlık Kalınlığı',
          bORDERWIDTH: 'KENARLIK KALINLIĞI',
          normal: 'Normal',
        },
        cardColor_tsx: {
          cardColor: 'Kart Rengi',
          fitzgeraldColorScheme: 'Fitzgerald Renk Düzeni',
          cOLORS: 'RENKLER',
        },
        appearanceOptions_ts: {
          black: 'Siyah',
          darkGray: 'Koyu Gri',
          gray: 'Gri',
          white: 'Beyaz',
          darkBlue: 'Koyu Mavi',
          blue: 'Mavi',
          lightBlue: 'Açık Mavi',
          darkGreen: 'Koyu Yeşil',
          green: 'Yeşil',
          lightGreen: 'Açık Yeşil',
          darkYellow: 'Koyu Sarı',
          yellow: 'Sarı',
          lightYellow: 'Açık Sarı',
          darkOrange: 'Koyu Turuncu',
          orange: 'Turuncu',
          lightOrange: 'Açık Turuncu',
          darkRed: 'Koyu Kırmızı',
          red: 'Kırmızı',
          lightRed: 'Açık Kırmızı',
          darkPurple: 'Koyu Mor',
          purple: 'Mor',
          lightPurple: 'Açık Mor',
          lightGray: 'Açık Gri',
          veryCompact: 'Çok Dar',
          compact: 'Dar',
          medium: 'Orta',
          wide: 'Geniş',
          veryWide: 'Çok Geniş',
        },
        buttonSpacing_tsx: {
          buttonSpacing: 'Düğme Aralığı',
          medium: 'Orta',
        },
      },
    },
    recent: {
      recent_tsx: {
        todayCount: 'Bugün ({{count}})',
        yesterdayCount: 'Dün ({{count}})',
        thisWeekCount: 'Bu Hafta ({{count}})',
        all: 'Tümü',
        favorites: 'Favoriler',
        noItemsHereYet: 'Burada henüz bir şey yok.',
      },
      listitem_tsx: {
        delete: 'Sil',
        addToFavorites: 'Favorilere ekle',
        removeFromFavorites: 'Favorilerden çıkar',
      },
    },
  },
  components: {
    card_tsx: {
      nextPage: 'Sonraki Sayfa',
    },
    morePopup_tsx: {
      share: 'Paylaş',
      keyboard: 'Tuş takımı',
      close: 'Kapat',
      recentPhrases: 'Son İfadeler',
      settings: 'Ayarlar',
      copy: 'Kopyala',
      delete: 'Sil',
      clear: 'Temizle',
      copied: 'Kopyalandı',
    },
  },
  navBar_tsx: {
    insert: 'Ekle',
    speak: 'Seslendir',
  },
};
