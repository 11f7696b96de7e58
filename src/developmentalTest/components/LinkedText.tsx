import type { ComponentProps } from 'react';
import { colors } from '#app/constants/layout.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';

const URL_PATTERN = /(https?:\/\/[^\s<>"]*[^\s<>".,;:!?)])/;

interface LinkedTextProps extends Omit<ComponentProps<typeof AppText>, 'children'> {
  children: string;
  /** Shown instead of the URL. */
  linkText?: string;
  onOpen: (url: string) => void;
}

/** Makes http and https URLs in a text pressable, and no other links. */
export const LinkedText = ({ children, linkText, onOpen, ...rest }: LinkedTextProps) => (
  <AppText {...rest}>
    {children.split(URL_PATTERN).map((part, index) =>
      index % 2 ? (
        <AppText
          key={part}
          accessibilityRole="link"
          onPress={() => onOpen(part)}
          style={{ textDecorationLine: 'underline', color: colors.warmGreyTwo }}
        >
          {linkText ?? part}
        </AppText>
      ) : (
        part
      ),
    )}
  </AppText>
);
