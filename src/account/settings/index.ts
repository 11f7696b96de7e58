export { AccountInfoPage } from './AccountInfoPage.tsx';
export { AccountPage } from './AccountPage.tsx';
export { ChangePasswordPage } from './ChangePasswordPage.tsx';
export { EmailLoginPage } from './EmailLoginPage.tsx';
