// Each of these files offers the dialogs of its folder, without loading them.
import.meta.glob('../../{commissioning,screens}/**/dialogs.ts', { eager: true });
