export const eula = `
# Kullanıcı Sözleşmesi

Lumesta Ravin uygulamasını kullanarak bu sözleşmenin koşullarını kabul etmiş olursunuz.

# Hizmetin kapsamı

Uygulama, özel gereksinimli çocuklar için eğitici oyunlar ve ebeveynler için gelişim raporları sunar. Uygulama tıbbi tanı veya tedavi yerine geçmez.

# Hesabınız

Hesap, çocuğun ebeveyni veya yasal temsilcisi tarafından açılır. Hesabınızın güvenliğinden ve hesabınızla yapılan işlemlerden siz sorumlusunuz.

# Uygun kullanım

Uygulamayı yalnızca kişisel amaçla kullanabilirsiniz. İçeriği kopyalayamaz, değiştiremez veya başkalarına satamazsınız.

# Sona erme

Sözleşmeyi, hesabınızı silerek dilediğiniz zaman sona erdirebilirsiniz.
`;
