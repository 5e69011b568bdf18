/*
 * Names what can hold up a checkout and shows the matching error text. The caller decides when an
 * error applies and passes its type.
 */
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { AlertLabel } from '@/ui/text/AlertLabel';

const { paymentCardNotSelectedError, termsAndConditionError } = strings.membershipPlanManagement;

/** What is missing at a checkout. */
export const ErrorTypes = {
  PaymentMethodNotSelected: 'PaymentMethodNotSelected',
  TermsAndConditionsNotAccepted: 'TermsAndConditionsNotAccepted',
} as const;
/**
 * Shares its name with the object above, so one import gives both the values and their union type.
 */
export type ErrorTypes = (typeof ErrorTypes)[keyof typeof ErrorTypes];

/**
 * Any type but PaymentMethodNotSelected gets the terms text, so a new value needs its own case
 * here.
 */
export const CardNotSelectedError = ({ type }: { type: ErrorTypes }) => (
  <AlertLabel style={styles.error}>
    {type === ErrorTypes.PaymentMethodNotSelected ? paymentCardNotSelectedError : termsAndConditionError}
  </AlertLabel>
);

const styles = StyleSheet.create({ error: { fontSize: 13, lineHeight: 20, color: colorTable.colors.inputError } });
