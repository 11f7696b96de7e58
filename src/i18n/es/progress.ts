import type { progress as en } from '../en/progress.ts';
import type { Translated } from '../keys.ts';

export const progress: Translated<typeof en> = {
  analytics: {
    recentGames: 'Últimos juegos',
    todayPlayed: 'Jugado hoy',
    thisWeekPlayed: 'Jugado en los últimos 7 días',
    last4WeeksPlayed: 'Jugado en las últimas 4 semanas',
    last7Days: 'Últimos 7 días',
    last4Weeks: 'Últimas 4 semanas',
    min: '{{dur}} min',
    title: 'Perfil',
    fetch: 'Cargando datos',
  },
  mychild: {
    pointCollected: {
      one: '{{count}} punto conseguido',
      other: '{{count}} puntos conseguidos',
    },
    todayCollected: {
      one: 'Hoy, {{count}} punto conseguido',
      other: 'Hoy, {{count}} puntos conseguidos',
    },
    thisWeekCollected: {
      one: 'Esta semana, {{count}} punto conseguido',
      other: 'Esta semana, {{count}} puntos conseguidos',
    },
    minutePlayed: {
      one: '{{count}} minuto de juego',
      other: '{{count}} minutos de juego',
    },
    todayMinutePlayed: {
      one: 'Hoy, {{count}} minuto de juego',
      other: 'Hoy, {{count}} minutos de juego',
    },
    thisWeekMinutePlayed: {
      one: 'Esta semana, {{count}} minuto de juego',
      other: 'Esta semana, {{count}} minutos de juego',
    },
    belowAveragePoint: {
      one: '{{count}} punto por debajo de su media',
      other: '{{count}} puntos por debajo de su media',
    },
    aboveAveragePoint: {
      one: '{{count}} punto por encima de su media',
      other: '{{count}} puntos por encima de su media',
    },
    belowAverageMin: {
      one: '{{count}} minuto por debajo de su media',
      other: '{{count}} minutos por debajo de su media',
    },
    aboveAverageMin: {
      one: '{{count}} minuto por encima de su media',
      other: '{{count}} minutos por encima de su media',
    },
    equalAverage: 'Igual que su media',
    noAverage: 'Aún no hay datos suficientes para comparar',
    sampleAverage: {
      score: '{{count}} puntos por encima de la media de tu hijo/a',
      duration: '{{count}} minutos por encima de la media de tu hijo/a',
    },
    badges: 'Insignias conseguidas',
    mon: 'Lun',
    tue: 'Mar',
    wed: 'Mie',
    thu: 'Jue',
    fri: 'Vie',
    sat: 'Sab',
    sun: 'Dom',
    today: 'Hoy',
    week: 'Semana',
    month: 'Mes',
    setGoal: 'Fijar un objetivo',
    minPlayed: { one: 'minuto de juego', other: 'minutos de juego' },
    seeDetailedReport: 'Ver informe detallado',
    minDaily: '{{min}} min al día',
    goalTiers: { basic: 'Básico', casual: 'Casual', engaged: 'Constante' },
    streakDay: 'Días de racha: {{day}}',
    streakStatus: {
      freshStart: '¡Qué bien que hayas vuelto! Ayuda a tu hijo/a a cumplir su objetivo cada día.',
      playedaBit: '¡Sigue así! Solo {{duration}} min más para alcanzar el objetivo de hoy.',
      goalReached: '¡Qué maravilla!\nTu hijo/a ha cumplido el objetivo diario.',
      streakLost:
        'Vaya, ¡la racha se ha perdido! Recuerda que, para tener una racha, tu hijo/a tiene que jugar todos los días.',
    },
    askForNotification: '¡No te pierdas nada!',
    askForNotificationSub: 'Activa las notificaciones para no olvidar tu objetivo diario.',
    allowNotification: 'Permitir notificaciones',
    notNow: 'Ahora no',
    report: 'Informe',
  },
  time: { minute: { zero: 'minuto', one: 'minuto', other: 'minutos' } },
};
