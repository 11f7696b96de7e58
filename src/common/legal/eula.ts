import { privacy } from './privacy.ts';

export const eula = `
# Lumesta Ravin Son Kullanıcı Sözleşmesi

Lumesta Ravin uygulaması, özel gereksinimli çocuklar için eğitici oyunlar, ebeveynleri için de gelişim raporları sunar. Bu sözleşme, uygulamayı işleten Lumesta Ravin ile uygulamayı kullanan ebeveyn veya yasal temsilci arasındadır. Bize uygulamanın **Destek** bölümünden ulaşabilirsiniz.

Uygulamayı kullanarak aşağıdaki koşulları kabul etmiş olursunuz.

## 1. Kullanıcının yükümlülükleri

**1.1.** Hesap, çocuğun ebeveyni veya yasal temsilcisi tarafından açılır.

**1.2.** Hesap açarken verdiğiniz bilgiler doğru ve günceldir.

**1.3.** Hesabınızın güvenliğinden ve hesabınızla yapılan işlemlerden siz sorumlusunuz.

**1.4.** Hesabınızı başkalarına devredemez, kiralayamaz veya satamazsınız.

**1.5.** Hesabınızın izniniz olmadan kullanıldığını fark ederseniz bize haber verirsiniz.

**1.6.** Uygulamayı yalnızca kişisel amaçla ve ailenizle kullanırsınız.

**1.7.** Çocuğunuzun uygulamayı ne kadar ve nasıl kullandığını siz gözetirsiniz.

**1.8.** Yalnızca velayetiniz veya vesayetiniz altındaki çocukları eklersiniz.

**1.9.** İçeriği kopyalayamaz, değiştiremez, yayımlayamaz veya başkalarına satamazsınız.

**1.10.** Uygulamanın kaynak kodunu elde etmeye veya güvenlik önlemlerini aşmaya çalışmazsınız.

**1.11.** Uygulamanın çalışmasını bozacak yazılım veya yöntem kullanmazsınız.

**1.12.** Başkalarının verilerine erişmeye çalışmazsınız.

**1.13.** Destek ekibine yazdığınız iletilerde başkalarının haklarına saygı gösterirsiniz.

**1.14.** Raporları tıbbi tanı olarak kullanmazsınız. Uygulama tanı koymaz, terapinin veya doktor muayenesinin yerini tutmaz.

**1.15.** İnternet bağlantınızın ve cihazınızın giderleri size aittir.

**1.16.** Uygulamayı yürürlükteki yasalara uygun kullanırsınız.

**1.17.** Bu yükümlülüklere uymadığınızda hesabınız, önce uyarılarak, kapatılabilir. Bu bölümü okuduğunuzu ve kabul ettiğinizi beyan edersiniz.

## 2. Diğer hükümler

**2.1. Fikri mülkiyet.** Oyunların, metinlerin, resimlerin ve seslerin hakları sahiplerinindir. Bu sözleşme size yalnızca kullanma hakkı verir.

**2.2. Hizmetin sunulması.** Uygulama geliştirilir, bu sırada oyunlar ve bölümler değişebilir. Bakım çalışmaları hizmeti kısa süre durdurabilir.

**2.3. Uygulamanın kullanımı.** Oyunların bir kısmı internet bağlantısı ister. Kameralı oyunlar kamerayı yalnızca siz izin verirseniz kullanır.

**2.4. Sorumluluğun sınırı.** Uygulama özenle hazırlanır, ancak her çocukta aynı gelişimi sağlayacağı söylenemez. Yasaların sınırlanmasına izin vermediği sorumluluklar saklıdır.

**2.5. Kişisel veriler ve gizlilik.** Verilerinizin nasıl işlendiği aşağıdaki gizlilik bildiriminde anlatılır.

**2.6. İşleme ve paylaşma izni.** Açık rızanızı gerektiren işlemler için sizden ayrıca izin istenir. Verdiğiniz izni dilediğiniz zaman geri alabilirsiniz.

**2.7. Mücbir sebep.** Tarafların elinde olmayan olaylar yüzünden yerine getirilemeyen yükümlülüklerden taraflar sorumlu değildir.

**2.8. Uyuşmazlıklar ve kayıtlar.** Bu sözleşmeye Türkiye Cumhuriyeti hukuku uygulanır; tüketici hakem heyetleri ve tüketici mahkemeleri yetkilidir. Hizmetin elektronik kayıtları delil sayılır. Sözleşmeyi, uygulamadan hesabınızın silinmesini isteyerek dilediğiniz zaman sona erdirebilirsiniz. Bu bölümü okuduğunuzu ve kabul ettiğinizi beyan edersiniz.

${privacy.trim().replace(/^# /, '## ')}
`;
