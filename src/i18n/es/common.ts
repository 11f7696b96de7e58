import type { common as en } from '../en/common.ts';
import type { Translated } from '../keys.ts';

const noConnection = 'Por favor, comprueba tu conexión a internet';

export const common: Translated<typeof en> = {
  facebookLogin: 'Conectar con Facebook',
  googleLogin: 'Conectar con Google',
  appleLogin: 'Continuar con Apple',
  loading: 'Cargando',
  pageLoading: 'Página cargando...',
  'no-connection': noConnection,
  ok: 'OK',
  cancel: 'Cancelar',
  done: 'Listo',
  noDataError: noConnection,
  preparing: 'Preparando',
  register: 'Regístrate con tu correo electrónico',
  save: 'Guardar',
  select: 'Seleccionar',
  send: 'Enviar',
  share: 'Compartir',
  signOut: 'Cerrar sesión',
  wantToSignOut: '¿Quieres cerrar sesión?',
  notAllSaved: 'No se ha guardado todo',
  notAllSavedReason:
    'Parte de lo que se ha jugado, practicado o cambiado en este dispositivo aún no ha llegado a tu cuenta. Si cierras sesión ahora, se perderá.',
  staySignedIn: 'Seguir conectado',
  signOutLosesAll:
    'Esta cuenta no tiene correo electrónico, así que no podrás volver a ella. Se perderán todos los progresos y las fotos.',
  removeAccount: 'Solicitar la eliminación de la cuenta de Kavuni',
  askRemoveAccount: '¿Seguro que quieres eliminar tu cuenta?',
  askRemoveAccountMessage: 'Esta acción no se puede deshacer',
  removeAccountResult: 'Tu cuenta se eliminará en los próximos 30 días.',
  settingsBack: 'Más',
  error: { loginFail: 'Error de inicio de sesión' },
  AppSelect: { titleFamily: 'Familia', titleChild: 'Niño/a' },
  HeaderButton: {
    switchChild: 'Cambiar a:',
    position: 'before',
    titleFamily: 'Familia',
    titleChild: 'Niño/a',
  },
  tabBar: { blog: 'Blog', games: 'Juegos', classroom: 'Aula' },
  wiki: {
    discoverRelated: 'Descubre más sobre este tema',
    type: 'Escribe algo',
    noMatchFound: 'No se ha encontrado nada',
    matchFound: 'Resultados: {{count}}',
    new: 'Nuevo',
    read: 'Leído',
    readAgain: 'Leer otra vez',
    searchBlog: 'Buscar en el blog',
    youRead: 'Has leído {{read}} de {{all}} artículos',
    seeAll: 'Ver todo',
  },
  wikiCard: { minRead: '{{min}} min de lectura' },
  speech: {
    feedback: {
      title: 'Tus ideas importan',
      subtitle: 'Con tu opinión podemos mejorar \nla aplicación para ti.',
      buttonText: 'Enviar opinión',
    },
    permission: {
      title: 'Antes de empezar',
      button: 'Continuar',
      alert: {
        permission: {
          title: 'Kavuni Speech necesita permisos',
          text: '-> Abre Ajustes > Permisos\n-> Toca Cámara y Micrófono para dar permiso.',
        },
      },
    },
  },
  rateUs: { great: 'Genial', good: 'Bien' },
  tutorial: { welcome: { buttonText: 'Empezar' } },
  'premium-pages': { errorTitle: 'Vaya..' },
  cancelPremium: { continue: 'Continuar' },
};
