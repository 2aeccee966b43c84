import type { Href } from 'expo-router';
import { openPage } from '@/core/navigation';
import { Press } from '@/core/press';
import { Banner } from '@/core/status';
import { type IconName, T } from '@/core/text';
import { type ToneName, useTheme } from '@/core/theme';

interface LinkBannerProps {
  tone: ToneName;
  icon: IconName;
  text: string;
  link: string;
  href: Href;
}

/** Something that waits, and the way to it. All of it takes the tap. */
export function LinkBanner({ tone, icon, text, link, href }: LinkBannerProps) {
  const { c } = useTheme();
  return (
    <Press role="link" onPress={() => openPage(href)}>
      <Banner tone={tone} icon={icon}>
        <T style={{ flex: 1 }}>
          {text}
          <T bold color={c.blue}>
            {link}
          </T>
        </T>
      </Banner>
    </Press>
  );
}
