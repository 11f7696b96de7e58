export const privacy = `
# Lumesta Ravin Gizlilik Bildirimi

Son güncelleme: 1 Aralık 2026

Bu bildirim, Lumesta Ravin uygulamasını kullanırken hangi kişisel verilerinizin, hangi amaçla işlendiğini ve haklarınızı açıklar. Uygulamayı kullanmaya başlamadan önce lütfen okuyun.

## I. İşlenen kişisel veriler

- **Kimlik ve iletişim:** hızlı giriş hizmetinden aldığımız ad, soyad ve iletişim bilginiz.
- **Çocuğunuz:** girdiğiniz ad, doğum tarihi, dil ve renk seçimi.
- **Kullanım:** oynanan oyunlar, oyun süreleri ve sonuçları.
- **Cihaz:** işletim sistemi, uygulama sürümü ve cihazın uygulamaya özgü numarası.
- **İletiler:** destek ekibine yazdıklarınız.

## II. İşleme amaçları

- **Oyun önermek:** çocuğunuza uygun oyunları seçmek.
- **Rapor hazırlamak:** gelişimi size göstermek.
- **Destek vermek:** sorularınızı yanıtlamak.
- **Güvenlik:** uygulamanın güvenle çalışmasını sağlamak.

Çocuklara reklam gösterilmez.

## III. Aktarım

Kişisel verileriniz satılmaz. Yalnızca uygulamayı çalıştırmak için gerekli hizmet sağlayıcılarla ve yasaların zorunlu kıldığı durumlarda yetkili kurumlarla paylaşılır.

## IV. Toplama yöntemi ve hukuki sebep

Veriler, uygulamayı kullandığınızda elektronik yolla toplanır. Sözleşmenin yerine getirilmesi, yasal yükümlülükler ve gerektiğinde açık rızanız işlemenin hukuki sebepleridir. Veriler, hesabınız açık olduğu sürece saklanır. Hesabınız silindiğinde, yasal saklama yükümlülüğü bulunanlar dışında tüm verileriniz silinir.

## V. Haklarınız

Verilerinizin işlenip işlenmediğini öğrenme, verilerinize erişme, düzeltilmesini veya silinmesini isteme, işlenmesine itiraz etme ve verdiğiniz izni dilediğiniz zaman geri alma hakkına sahipsiniz.

## VI. İletişim

1. Uygulamada **Ayarlar**, **Destek** bölümünden bize yazın.
2. Hesabınızın silinmesi için **Ayarlar** sayfasının sonundaki istek düğmesini kullanın.

## VII. Bu bildirim hakkında

Bildirim değişirse yeni metin bu sayfada, güncelleme tarihiyle birlikte yayımlanır. Önemli değişiklikleri uygulama içinde ayrıca duyururuz.
`;
