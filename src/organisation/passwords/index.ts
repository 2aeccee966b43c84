export { isBadPassword, PasswordField, plainInput } from './PasswordField';
export { PasswordSheet } from './PasswordSheet';
export { ResetPasswordSheet, type ResetPasswordSheetProps } from './ResetPasswordSheet';
export { LOOK_AFTER_MS, PASSWORD_MS, useNewPassword } from './useNewPassword';
