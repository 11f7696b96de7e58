import type { Sentences } from './touches.ts';

export const turkish: Sentences = {
  withCards: `
    Ben elma yemek istiyorum
    Su içmek istiyorum
    Bana su ver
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
    Ekmek bitti
    Hadi gidelim
  `,
  withForms: `
    Biz okula gidiyoruz
    Annem gelmedi
    Tuvalete gitmek istiyorum
    Babam geldi
    Kız kardeşim ağlıyor
    Ben parkta oynuyorum
    Biz eve gidiyoruz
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
    Dizim acıyor
    Öğretmenim geldi
    Arkadaşım bana vurdu
    Ben anneyi özlüyorum
    Doktora gitmek istemiyorum
    Kedi ağaçtan düştü
    Kalemim nerede
    Ben otobüse biniyorum
  `,
  notYet: `
  `,
};
