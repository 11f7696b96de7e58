import { privacyPages } from '../addresses.ts';
import { account as en } from '../en/account.ts';
import type { Translated } from '../keys.ts';

const noSharingText = 'No compartiremos nada en tu cuenta de Facebook o Google sin tu permiso.';
const acceptPolicyText = (page: string) =>
  `Al tocar Continuar o Registrarse, aceptas la ${page} de Kavuni.`;

export const account: Translated<typeof en> = {
  boarding: {
    accountCreated: 'Procesando...',
    boy: 'Masculino',
    notSpecified: 'Sin especificar',
    email: 'CORREO ELECTRÓNICO',
    emailPermission:
      'Te enviaremos por correo electrónico descuentos especiales, las novedades del blog y recomendaciones para ti.',
    emailNotAvailable: 'Esta dirección ya está siendo utilizada',
    forgotError: 'Error al enviar el correo electrónico de restablecimiento',
    forgotPassword: '¿Has olvidado la contraseña?',
    forgotPasswordDesc:
      'Te enviaremos un enlace a tu correo electrónico registrado para que crees una contraseña nueva.',
    generalFailLoginMessage: 'Error al iniciar sesión',
    generalFailLogoutMessage: 'Error al cerrar sesión',
    generalFailRegisterMessage: 'Ha ocurrido un error durante el proceso registro',
    girl: 'Femenino',
    illerate: 'Aún no lee ni escribe',
    literate: 'Lee y escribe',
    loggingin: 'Iniciando sesión',
    loginError: 'Error al iniciar sesión',
    defaultName: 'Madre/Padre',
    defaultLastName: 'Madre/Padre',
    no: 'No',
    noInternetError:
      'Hay algún problema con la conexión a internet. Por favor, revísala y prueba de nuevo.',
    onlyread: 'Solo lee',
    password: 'Contraseña',
    wrongEmail: 'El correo electrónico y la contraseña no coinciden',
    yes: 'Sí',
    yourEmail: '¿Tu correo electrónico?',
    yourPass: 'Crea una contraseña',
    passwordSubtext: 'Por favor, introduce un mínimo de 6 caracteres.',
    signedOut: 'Se ha cerrado tu sesión',
    signedOutReason:
      'Tu sesión ya no es válida, por ejemplo porque se ha cambiado la contraseña. Vuelve a iniciar sesión.',
    'privacy-text': {
      kavuni: `${noSharingText} ${acceptPolicyText(privacyPages.main)}`,
      corvanta: `${noSharingText} ${acceptPolicyText(privacyPages.main)}`,
      school: acceptPolicyText(privacyPages.main),
      speech: `${noSharingText} ${acceptPolicyText(privacyPages.speech)}`,
    },
    'privacy-text-tap': 'Política de privacidad',
  },
  walkthrough: {
    loginPageWelcome: {
      kavuni: 'Bienvenido a Kavuni',
      corvanta: 'Bienvenido a Lumesta Ravin.',
      school: 'Bienvenido a Kavuni School',
      kid: 'Bienvenido a Plumtop',
    },
    loginPageWelcomeSubText:
      'Regístrate y pon al alcance de tu hijo los juegos más divertidos y recientes.',
    loginPageSignIn: 'Iniciar sesión',
  },
  parentalZone: {
    headerText: 'Sólo para adultos',
    headerDescriptionText: 'Necesitamos asegurarnos de que eres un adulto.',
    descriptiveText: 'Para acceder, por favor introduce estos números',
    tryAgain: 'Incorrecto, inténtalo de nuevo',
    touchIdTitle: 'Huella digital',
    touchIdRequest: 'Para acceder a la zona de adultos',
    useTouchID: '¿Quieres usar Touch ID la próxima vez, en lugar de los números?',
    sensorDescription: 'Pon el dedo en el sensor',
    sensorErrorDescription: 'No ha funcionado',
    cancelText: 'Cancelar',
  },
  numbers: {
    zero: 'CERO',
    one: 'UNO',
    two: 'DOS',
    three: 'TRES',
    four: 'CUATRO',
    five: 'CINCO',
    six: 'SEIS',
    seven: 'SIETE',
    eight: 'OCHO',
    nine: 'NUEVE',
  },
  options: {
    about: 'Acerca de',
    versionPrefix: 'Versión:',
    accountScreen: {
      firstName: 'Nombre',
      lastName: 'Apellidos',
      firstNamePlaceholder: 'Introduce tu nombre',
      lastNamePlaceholder: 'Introduce tus apellidos',
      announceEmailsTitle: 'Correos con novedades',
      campaignEmailsTitle: 'Correos con ofertas',
      dontGoNotificationQuestion: 'Recordar el objetivo al cerrar la aplicación',
    },
    child: 'Niño/a',
    childSet: { soundsEnabled: 'Activar el sonido en los juegos' },
    feedbackTitle: 'Tu opinión',
    language: 'Idioma',
    openSource: 'Código abierto',
    privacyPolicy: 'Política de privacidad',
    failedToProcess: 'No se ha podido procesar la solicitud',
  },
  feedback: {
    general: 'General',
    'feature-request': 'Una idea para la aplicación',
    bug: 'Un error',
    title: '¿Sobre qué quieres escribirnos?',
    placeholder: 'Escribe aquí tu mensaje...',
    emailPlaceholder: 'Escribe aquí tu correo electrónico..',
  },
  privacy: {
    kavuni: privacyPages.main,
    school: privacyPages.main,
    speech: privacyPages.speech,
    classroom: privacyPages.main,
    kid: privacyPages.kid,
  },
  appName: en.appName,
};
