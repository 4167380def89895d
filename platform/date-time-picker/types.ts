export interface DateTimePickerProps {
  isVisible: boolean;
  date: Date;
  mode: 'date' | 'datetime';
  /** Each choice on the way, where the system tells. */
  onChange(date: Date): void;
  onConfirm(date: Date): void;
  onCancel(): void;
  /** What the date is for. */
  title?: string;
}
