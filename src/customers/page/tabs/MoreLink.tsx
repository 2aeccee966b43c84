import { TextLink, type TextLinkProps } from '@/core/controls';

/** Leads to where the rest is. */
export const MoreLink = ({ label, onPress }: Pick<TextLinkProps, 'label' | 'onPress'>) => (
  <TextLink label={`${label} ←`} onPress={onPress} />
);
