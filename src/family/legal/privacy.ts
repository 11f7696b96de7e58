export const privacy = `
# Gizlilik Bildirimi

Bu bildirim, Lumesta Ravin uygulamasını kullanırken hangi kişisel verilerinizin, hangi amaçla işlendiğini ve haklarınızı açıklar. Uygulamayı kullanmaya başlamadan önce lütfen okuyun.

# Hangi verileri işliyoruz

Hızlı giriş hizmetinden aldığımız ad, soyad ve iletişim bilginizi; çocuğunuz için girdiğiniz ad, doğum tarihi ve dil bilgisini; oynanan oyunları, oyun sürelerini ve sonuçlarını işleriz.

# Verileri ne için kullanıyoruz

Verileriniz; çocuğunuza uygun oyunları önermek, gelişim raporlarını hazırlamak, sorularınızı yanıtlamak ve uygulamanın güvenle çalışmasını sağlamak için kullanılır. Çocuklara reklam gösterilmez.

# Verileri kimlerle paylaşıyoruz

Kişisel verileriniz satılmaz. Yalnızca uygulamayı çalıştırmak için gerekli hizmet sağlayıcılarla ve yasaların zorunlu kıldığı durumlarda yetkili kurumlarla paylaşılır.

# Verileri ne kadar saklıyoruz

Verileriniz hesabınız açık olduğu sürece saklanır. Hesabınızı sildiğinizde, yasal saklama yükümlülüğü bulunanlar dışında tüm verileriniz silinir.

# Haklarınız

Verilerinize erişme, düzeltilmesini veya silinmesini isteme, işlenmesine itiraz etme ve verdiğiniz izni dilediğiniz zaman geri alma hakkına sahipsiniz. Bunun için uygulamanın destek bölümünden bize yazabilirsiniz.
`;
