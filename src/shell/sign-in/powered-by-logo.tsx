import { useTranslation } from 'react-i18next';
import darkBadge from './pictures/powered-by-dark.svg?no-inline';
import lightBadge from './pictures/powered-by-light.svg?no-inline';

interface PoweredByLogoProps {
  size: 'small' | 'medium' | 'large';
  margin?: 'medium' | 'large';
  /** "light" shows on a dark ground. */
  imageStyle: 'dark' | 'light';
}

/** In rem; the badge is three quarters as high as wide. */
const widths = { small: 5, medium: 7.5, large: 10 };
const margins = { medium: 1.65, large: 2 };

export function PoweredByLogo({ size, margin, imageStyle }: PoweredByLogoProps) {
  const { t } = useTranslation();
  return (
    <img
      src={imageStyle === 'dark' ? darkBadge : lightBadge}
      alt={t('common.powered_by_kelvra')}
      style={{
        inlineSize: `${widths[size]}rem`,
        blockSize: `${widths[size] * 0.75}rem`,
        margin: margin && `${margins[margin]}rem`,
      }}
    />
  );
}
