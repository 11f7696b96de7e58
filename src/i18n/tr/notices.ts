import type { notices as en } from '../en/notices.ts';
import type { Translated } from '../keys.ts';

export const notices: Translated<Pick<typeof en, 'streakNotifications'>> = {
  streakNotifications: {
    N1: [
      {
        title: '{{appName}} ile oyun vakti! 😊',
        body: 'Çocuğunuz bugünkü hedefini şimdi tamamlayabilir.',
      },
      { title: 'Merhaba! 👋', body: 'Birkaç dakikalık oyun, gününüzü güzelleştirebilir.' },
    ],
    N2: [
      {
        title: 'Yeni bir seri başlatalım! ✨',
        body: 'Bugünkü hedefe ulaşın, serinin ilk günü tamamlansın.',
      },
      {
        title: 'Hadi oynayalım! 🎈',
        body: 'Kısacık bir oyun bile çocuğunuzu bugünkü hedefine yaklaştırır.',
      },
    ],
    N3: [
      {
        title: 'Çocuğunuz günlük hedefine ulaştı! 🔥✅',
        body: 'Yarın da oynayın, seri büyüsün.',
      },
      { title: 'Aferin! 🎉', body: 'Bugünkü hedef tamam. Çakın bir beşlik!' },
    ],
    N4: [
      { title: 'Dün çok güzel geçti! 👏', body: 'Seriyi bozmamak için bugün de oynayın.' },
      {
        title: 'Yeni gün, yeni hedef! ☀️',
        body: 'Bugün de {{appName}} ile oynayın, seri devam etsin.',
      },
    ],
    N5: [
      { title: 'Seri bozulmasın! 🔥', body: 'Bugünkü hedefe yalnızca {{remain}} dakika kaldı.' },
      {
        title: 'Günlük hedefe sadece {{remain}} dk kaldı! 🏆',
        body: 'Biraz daha oynayın, seri devam etsin.',
      },
    ],
    N6: [
      {
        title: 'Küçük kahramanınız durdurulamıyor! 🔥🚀',
        body: 'Çocuğunuz bugün de hedefine ulaştı, seri bir gün daha uzadı.',
      },
    ],
    N7: [
      { title: 'Seri bozuldu 🌱', body: 'Her gün oynayarak yeni bir seri başlatabilirsiniz!' },
      {
        title: 'Yeni bir başlangıç zamanı! ☀️',
        body: 'Seri sona erdi, ama her gün oynarsanız yenisi başlar. Bugüne ne dersiniz?',
      },
    ],
  },
};
