import { textTable } from '@app/core/language/text-table';

export const quickPayTexts = textTable({ label: '快钱快捷' }, { label: 'Quick pay' });
