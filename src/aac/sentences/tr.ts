import type { Sentences } from './touches.ts';

export const turkish: Sentences = {
  withCards: `
    Su istiyorum
    Bunu istiyorum
    Bunu istemiyorum
    Biraz daha istiyorum
    Acıktım
    Elma yemek istiyorum
    Süt içmek istiyorum
    Bana su ver
    Anne su ver
    Anne su istiyorum
    Ekmek bitti
    Tuvaletim geldi
    Uykum var
    Uyumak istemiyorum
    Üşüdüm
    Yoruldum
    Karnım ağrıyor
    Dışarı çıkmak istiyorum
    Eve gitmek istiyorum
    Okula gitmek istemiyorum
    Hadi parka gidelim
    Annem nerede
    Kim geldi
    Kim geliyor
    Bu ne
    Yapma
    Anne gel
    Baba bak
    Benimle oyna
    Bana yardım et
    Bana kitap oku
    Kitap okumak istiyorum
    Müzik aç
    Çizgi film izlemek istiyorum
    Televizyon izlemek istiyorum
    Bu benim
    Sıra bende
    Kedi süt içiyor
    Köpek uyuyor
    Bebek ağlıyor
    Seni seviyorum
    Korkuyorum
    Sen de gel
    Çok gürültülü
    Beni rahat bırak
    Mola istiyorum
    İyi geceler anne
    Sen neden ağlıyorsun
    Sen ne istiyorsun
    Biz nereye gidiyoruz
    Gel oynayalım
    Bu çok güzel
    Anne bak uçak
    Tamam anne
    Otobüs geliyor
    Ne oldu
    Ben elma yemek istiyorum
    Su içmek istiyorum
    Ben süt istiyorum
    Bebek uyuyor
    Sen ne yapıyorsun
    O kitap okuyor
    Ben ayakkabı giyiyorum
    Ben çorba istemiyorum
    Siz nereye gidiyorsunuz
    Ben seni seviyorum
    Şu araba çok büyük
    Ben mutlu hissediyorum
    Ben acıktım
    Karnım acıyor
    Ben diş fırçalıyorum
    Ben resim çiziyorum
    Öğretmen bana kitap verdi
    Biz akşam yemeği yiyoruz
    Ben dondurma yemek istiyorum
    Çikolata var
    Süt yok
    Hadi gidelim
    Biz okula gidiyoruz
    Biz eve gidiyoruz
    Sarılmak istiyorum
    Ben de oynamak istiyorum
    Köpek bana bakıyor
    Otobüs geldi
    Hava soğuk
    Şimdi değil
    Bir daha yapma
    Anne özlüyorum
    Baba seviyorum
    Arkadaş ile oynamak istiyorum
    Anne için resim çiziyorum
    Otobüs ile okula gidiyorum
    At binmek istiyorum
    Uçak ile gitmek istiyorum
    Yemek istiyorum
  `,
  withForms: `
    Dizim acıyor
    Babam ne zaman gelecek
    Annem geliyor
    Ağlama
    Gitme
    Televizyonu aç
    Işığı kapat
    Topum düştü
    Tabletim çalışmıyor
    Oyuncağım kırıldı
    Arkadaşım bana vurdu
    Ben yapacağım
    Annem beni seviyor
    Anne seni çok seviyorum
    Bugün okula gittim
    Parkta oynadım
    Aferin sana
    Banyo yapmak istemiyorum
    Annem gelmedi
    Tuvalete gitmek istiyorum
    Babam geldi
    Kız kardeşim ağlıyor
    Ben parkta oynuyorum
    Ben topu atıyorum
    Sen topu yakalıyorsun
    Onlar bahçede oynuyorlar
    Ben kitabı okudum
    Ben ekmek yedim
    Biz yarın denize gideceğiz
    Ben dün sinemaya gittim
    Ben köpekten korkuyorum
    Köpeğim nerede
    Kedim çok güzel
    Bu benim kitabım
    Öğretmenim geldi
    Ben anneyi özlüyorum
    Doktora gitmek istemiyorum
    Kedi ağaçtan düştü
    Kalemim nerede
    Ben otobüse biniyorum
    Salıncağa binmek istiyorum
    Öğretmenim beni seviyor
    Ablam okula gitti
    Suyum bitti
    Dedem ne yapıyor
    Beni bekle
    Bana sarıl
  `,
  notYet: `
    Çişim var
    Canım acıdı
    Parka gidelim mi
    Bu kimin
    Neden ağlıyorsun
    Topumu ver
    Ellerimi yıkadım
    Dişlerimi fırçaladım
    Yemeğimi bitirdim
    Öpücük ver
    Saçımı çekme
    Sinirliyim
    Mutluyum
    Ayakkabımı giymek istiyorum
    Ne yemek istiyorsun
    Nereye gidiyoruz
    Babam işe gitti
    Bir tane daha istiyorum
    Baba nereye gidiyorsun
  `,
};
