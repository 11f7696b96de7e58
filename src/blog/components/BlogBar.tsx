import { TabHeader } from '#common/widgets/TabHeader.tsx';
import { t } from '#i18n/lookup.ts';

export const BlogBar = ({ buttonTestID }: { buttonTestID?: string }) => (
  <TabHeader
    title={t('tabBar.blog')}
    titleTestID="tabBarBlogHeaderText"
    buttonTestID={buttonTestID}
  />
);
