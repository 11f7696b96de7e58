import type { ComponentProps } from 'react';
import { colors } from '#app/constants/layout.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';

const ADDRESS = /(https?:\/\/[^\s<>"]*[^\s<>".,;:!?)])/;

interface LinkedTextProps extends Omit<ComponentProps<typeof AppText>, 'children'> {
  children: string;
  /** Shown in place of the address. */
  linkText?: string;
  onOpen: (address: string) => void;
}

/** Web addresses in the text can be pressed; whatever else looks like a link cannot. */
export const LinkedText = ({ children, linkText, onOpen, ...rest }: LinkedTextProps) => (
  <AppText {...rest}>
    {children.split(ADDRESS).map((part, place) =>
      place % 2 ? (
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
