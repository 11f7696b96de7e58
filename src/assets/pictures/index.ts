// Written by scripts/assets/pictures.mjs.
import allDone from './all-done.png';
import apple from './apple.png';
import boardingPoster from './boarding-poster.jpg';
import childBack from './child-back.png';
import childBody from './child-body.png';
import childFamily from './child-family.png';
import childHeadWinter from './child-head-winter.png';
import childHead from './child-head.png';
import childPlay from './child-play.png';
import circularEffect from './circular-effect.png';
import close from './close.png';
import clouds from './clouds.png';
import counselling from './counselling.png';
import editionLogoPartner from './edition-logo-partner.png';
import editionLogoTablet from './edition-logo-tablet.png';
import editionLogo from './edition-logo.png';
import email from './email.png';
import emptyReports from './empty-reports.png';
import facebook from './facebook.png';
import familyWinter from './family-winter.png';
import family from './family.png';
import fastLogin from './fast-login.png';
import fitz from './fitz.png';
import flagDe from './flag-de.png';
import flagEn from './flag-en.png';
import flagEs from './flag-es.png';
import flagFr from './flag-fr.png';
import flagTr from './flag-tr.png';
import google from './google.png';
import greyStar from './grey-star.png';
import kavuniLogoWinter from './kavuni-logo-winter.png';
import kavuniLogo from './kavuni-logo.png';
import keypadDelete from './keypad-delete.png';
import kite from './kite.png';
import letterError from './letter-error.png';
import messenger from './messenger.png';
import modeCategories from './mode-categories.png';
import modePath from './mode-path.png';
import natureScene from './nature-scene.png';
import noConnection from './no-connection.png';
import noPhotos from './no-photos.png';
import party from './party.png';
import permissionChild from './permission-child.png';
import pressBook from './press-book.png';
import pressPaper from './press-paper.png';
import pressRadio from './press-radio.png';
import pressScreen from './press-screen.png';
import signIn from './sign-in.png';
import snowflakes from './snowflakes.png';
import speechAppIcon from './speech-app-icon.png';
import speechAppName from './speech-app-name.png';
import speechIntroPoster from './speech-intro-poster.jpg';
import speechPhone from './speech-phone.png';
import speechTablet from './speech-tablet.png';
import tabGames from './tab-games.png';
import tabSettings from './tab-settings.png';
import testAbc from './test-abc.png';
import testAward from './test-award.png';
import testBranch from './test-branch.png';
import testCalendar from './test-calendar.png';
import testChart from './test-chart.png';
import testChildren from './test-children.png';
import testConversation from './test-conversation.png';
import testFamilyMember from './test-family-member.png';
import testIdea from './test-idea.png';
import testListen from './test-listen.png';
import testNotice from './test-notice.png';
import testParent from './test-parent.png';
import testPresentation from './test-presentation.png';
import testSearch from './test-search.png';
import testSpeaking from './test-speaking.png';
import testStar from './test-star.png';
import testStudySpeech from './test-study-speech.png';
import testStudy from './test-study.png';
import testTalk from './test-talk.png';
import testTherapist from './test-therapist.png';
import testTrophy from './test-trophy.png';
import therapist from './therapist.png';
import unhappy from './unhappy.png';
import winterTrees from './winter-trees.png';
import yellowStar from './yellow-star.png';

export const pictures = {
  allDone,
  apple,
  boardingPoster,
  childBack,
  childBody,
  childFamily,
  childHeadWinter,
  childHead,
  childPlay,
  circularEffect,
  close,
  clouds,
  counselling,
  editionLogoPartner,
  editionLogoTablet,
  editionLogo,
  email,
  emptyReports,
  facebook,
  familyWinter,
  family,
  fastLogin,
  fitz,
  flagDe,
  flagEn,
  flagEs,
  flagFr,
  flagTr,
  google,
  greyStar,
  kavuniLogoWinter,
  kavuniLogo,
  keypadDelete,
  kite,
  letterError,
  messenger,
  modeCategories,
  modePath,
  natureScene,
  noConnection,
  noPhotos,
  party,
  permissionChild,
  pressBook,
  pressPaper,
  pressRadio,
  pressScreen,
  signIn,
  snowflakes,
  speechAppIcon,
  speechAppName,
  speechIntroPoster,
  speechPhone,
  speechTablet,
  tabGames,
  tabSettings,
  testAbc,
  testAward,
  testBranch,
  testCalendar,
  testChart,
  testChildren,
  testConversation,
  testFamilyMember,
  testIdea,
  testListen,
  testNotice,
  testParent,
  testPresentation,
  testSearch,
  testSpeaking,
  testStar,
  testStudySpeech,
  testStudy,
  testTalk,
  testTherapist,
  testTrophy,
  therapist,
  unhappy,
  winterTrees,
  yellowStar,
};
