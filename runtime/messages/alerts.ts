/*
 * Holds the titles and bodies of alerts about the camera and about picked files, each in fourteen
 * languages, as plain data with no logic. A caller hands one table to getLocalizedText, which
 * picks the entry of the device's language or else the English one, and passes title and body on
 * to alert, as tellFailedUpload does. The index re-exports whatever is exported here, and
 * messages.test.ts takes each of those values but getLocalizedText for a table and counts them. So
 * a new table changes that count, and a helper exported from here would fail the test.
 */
import type { MessageTable, TitleAndBody } from './message-table';

/**
 * Tells the user that access was denied and points to the device settings; the text only explains,
 * it opens nothing. The type asks for an entry under each language code, so a table that lacks one
 * does not compile. The keys of an entry keep the order of the English one, title before body,
 * because the test compares the lists of keys in order. The code id is Indonesian, not an
 * identifier. The French and Italian texts use the curved apostrophe, as in l’appareil, which does
 * not end a string in single quotes.
 */
export const cameraPermissionsMessages: MessageTable<TitleAndBody> = {
  en: {
    title: 'Camera Access Denied',
    body: 'Please change your device settings to allow camera access',
  },
  es: {
    title: 'Acceso a la cámara denegado',
    body: 'Cambia los ajustes de tu dispositivo para permitir el acceso a la cámara',
  },
  fr: {
    title: 'Accès à l’appareil photo refusé',
    body: 'Veuillez modifier les réglages de votre appareil pour autoriser l’accès à l’appareil photo',
  },
  ja: {
    title: 'カメラへのアクセスが拒否されました',
    body: 'デバイスの設定でカメラへのアクセスを許可してください',
  },
  zh: { title: '相机访问被拒绝', body: '请更改设备设置以允许访问相机' },
  ru: {
    title: 'Доступ к камере запрещён',
    body: 'Измените настройки устройства, чтобы разрешить доступ к камере',
  },
  de: {
    title: 'Kamerazugriff verweigert',
    body: 'Bitte ändere die Einstellungen deines Geräts, um den Kamerazugriff zu erlauben',
  },
  pt: {
    title: 'Acesso à câmera negado',
    body: 'Altere as configurações do seu dispositivo para permitir o acesso à câmera',
  },
  hi: {
    title: 'कैमरे का एक्सेस अस्वीकृत',
    body: 'कैमरे के एक्सेस की अनुमति देने के लिए कृपया अपने डिवाइस की सेटिंग बदलें',
  },
  id: {
    title: 'Akses Kamera Ditolak',
    body: 'Silakan ubah pengaturan perangkat Anda untuk mengizinkan akses kamera',
  },
  he: {
    title: 'הגישה למצלמה נדחתה',
    body: 'יש לשנות את הגדרות המכשיר כדי לאפשר גישה למצלמה',
  },
  ko: {
    title: '카메라 접근이 거부됨',
    body: '기기 설정을 변경하여 카메라 접근을 허용해 주세요',
  },
  it: {
    title: 'Accesso alla fotocamera negato',
    body: 'Modifica le impostazioni del dispositivo per consentire l’accesso alla fotocamera',
  },
  ar: {
    title: 'تم رفض الوصول إلى الكاميرا',
    body: 'يرجى تغيير إعدادات جهازك للسماح بالوصول إلى الكاميرا',
  },
};

/**
 * Shown by tellFailedUpload when the type it is given is exactly 'file'. The body names two things
 * to check, whether the file type is allowed and whether it matches the extension, but not the
 * cause of the failure at hand, since the texts have no places to fill in. The Spanish title reads
 * the same as the English one and is a translation all the same. The test asks only that each text
 * is not empty, so it does not notice a text that was left in English.
 */
export const errorUploadingFileMessages: MessageTable<TitleAndBody> = {
  en: {
    title: 'Error',
    body: 'There was an error uploading your file. Please make sure the file type is allowed and check that the file type matches the file extension.',
  },
  es: {
    title: 'Error',
    body: 'Se produjo un error al subir tu archivo. Asegúrate de que el tipo de archivo esté permitido y comprueba que coincida con la extensión del archivo.',
  },
  fr: {
    title: 'Erreur',
    body: 'Une erreur s’est produite lors de l’envoi de votre fichier. Veuillez vous assurer que le type de fichier est autorisé et qu’il correspond à l’extension du fichier.',
  },
  ja: {
    title: 'エラー',
    body: 'ファイルのアップロード中にエラーが発生しました。ファイルの種類が許可されていること、および拡張子と一致していることを確認してください。',
  },
  zh: {
    title: '错误',
    body: '上传文件时出错。请确保该文件类型被允许，并检查文件类型是否与文件扩展名一致。',
  },
  ru: {
    title: 'Ошибка',
    body: 'При загрузке файла произошла ошибка. Убедитесь, что этот тип файла разрешён и соответствует расширению файла.',
  },
  de: {
    title: 'Fehler',
    body: 'Beim Hochladen deiner Datei ist ein Fehler aufgetreten. Bitte stelle sicher, dass der Dateityp erlaubt ist und zur Dateiendung passt.',
  },
  pt: {
    title: 'Erro',
    body: 'Ocorreu um erro ao enviar o seu arquivo. Verifique se o tipo de arquivo é permitido e se corresponde à extensão do arquivo.',
  },
  hi: {
    title: 'त्रुटि',
    body: 'आपकी फ़ाइल अपलोड करते समय एक त्रुटि हुई। कृपया सुनिश्चित करें कि फ़ाइल के प्रकार की अनुमति है और वह फ़ाइल एक्सटेंशन से मेल खाता है।',
  },
  id: {
    title: 'Kesalahan',
    body: 'Terjadi kesalahan saat mengunggah file Anda. Pastikan tipe file diizinkan dan periksa apakah tipe file cocok dengan ekstensinya.',
  },
  he: {
    title: 'שגיאה',
    body: 'אירעה שגיאה בהעלאת הקובץ. יש לוודא שסוג הקובץ מותר ושהוא תואם לסיומת הקובץ.',
  },
  ko: {
    title: '오류',
    body: '파일을 업로드하는 중 오류가 발생했습니다. 허용된 파일 형식인지, 파일 형식이 확장자와 일치하는지 확인해 주세요.',
  },
  it: {
    title: 'Errore',
    body: 'Si è verificato un errore durante il caricamento del file. Assicurati che il tipo di file sia consentito e che corrisponda all’estensione del file.',
  },
  ar: {
    title: 'خطأ',
    body: 'حدث خطأ أثناء تحميل ملفك. يرجى التأكد من أن نوع الملف مسموح به ومن أنه يطابق امتداد الملف.',
  },
};

/**
 * Shown by tellFailedUpload for each type other than 'file', so a new kind of upload gets the
 * wording about images unless a branch is added there. It says the same as
 * errorUploadingFileMessages, with the image in place of the file in the first sentence; the
 * advice after it still speaks of the file type and the extension. A change to that advice belongs
 * in both tables, twenty-eight texts in all, because neither is built from the other.
 */
export const errorUploadingImageMessages: MessageTable<TitleAndBody> = {
  en: {
    title: 'Error',
    body: 'There was an error uploading your image. Please make sure the file type is allowed and check that the file type matches the file extension.',
  },
  es: {
    title: 'Error',
    body: 'Se produjo un error al subir tu imagen. Asegúrate de que el tipo de archivo esté permitido y comprueba que coincida con la extensión del archivo.',
  },
  fr: {
    title: 'Erreur',
    body: 'Une erreur s’est produite lors de l’envoi de votre image. Veuillez vous assurer que le type de fichier est autorisé et qu’il correspond à l’extension du fichier.',
  },
  ja: {
    title: 'エラー',
    body: '画像のアップロード中にエラーが発生しました。ファイルの種類が許可されていること、および拡張子と一致していることを確認してください。',
  },
  zh: {
    title: '错误',
    body: '上传图片时出错。请确保该文件类型被允许，并检查文件类型是否与文件扩展名一致。',
  },
  ru: {
    title: 'Ошибка',
    body: 'При загрузке изображения произошла ошибка. Убедитесь, что этот тип файла разрешён и соответствует расширению файла.',
  },
  de: {
    title: 'Fehler',
    body: 'Beim Hochladen deines Bildes ist ein Fehler aufgetreten. Bitte stelle sicher, dass der Dateityp erlaubt ist und zur Dateiendung passt.',
  },
  pt: {
    title: 'Erro',
    body: 'Ocorreu um erro ao enviar a sua imagem. Verifique se o tipo de arquivo é permitido e se corresponde à extensão do arquivo.',
  },
  hi: {
    title: 'त्रुटि',
    body: 'आपकी तस्वीर अपलोड करते समय एक त्रुटि हुई। कृपया सुनिश्चित करें कि फ़ाइल के प्रकार की अनुमति है और वह फ़ाइल एक्सटेंशन से मेल खाता है।',
  },
  id: {
    title: 'Kesalahan',
    body: 'Terjadi kesalahan saat mengunggah gambar Anda. Pastikan tipe file diizinkan dan periksa apakah tipe file cocok dengan ekstensinya.',
  },
  he: {
    title: 'שגיאה',
    body: 'אירעה שגיאה בהעלאת התמונה. יש לוודא שסוג הקובץ מותר ושהוא תואם לסיומת הקובץ.',
  },
  ko: {
    title: '오류',
    body: '이미지를 업로드하는 중 오류가 발생했습니다. 허용된 파일 형식인지, 파일 형식이 확장자와 일치하는지 확인해 주세요.',
  },
  it: {
    title: 'Errore',
    body: 'Si è verificato un errore durante il caricamento dell’immagine. Assicurati che il tipo di file sia consentito e che corrisponda all’estensione del file.',
  },
  ar: {
    title: 'خطأ',
    body: 'حدث خطأ أثناء تحميل صورتك. يرجى التأكد من أن نوع الملف مسموح به ومن أنه يطابق امتداد الملف.',
  },
};

/**
 * The limit is written out in each text and comes from no constant, so changing a limit elsewhere
 * leaves these words as they are. A new number has to go into fourteen bodies, and a search for
 * 50MB finds only some of them: several languages put a space before the unit, French writes Mo,
 * Russian uses Cyrillic letters and Arabic spells the unit out. The wording is strict: a file of
 * exactly 50MB is too large by it. Hebrew and Arabic run from right to left, so an editor may show
 * the number elsewhere than it stands in the string.
 */
export const fileTooLargeMessages: MessageTable<TitleAndBody> = {
  en: { title: 'File Too Large', body: 'Files must be less than 50MB in size' },
  es: { title: 'Archivo demasiado grande', body: 'Los archivos deben ocupar menos de 50 MB' },
  fr: { title: 'Fichier trop volumineux', body: 'Les fichiers doivent faire moins de 50 Mo' },
  ja: { title: 'ファイルが大きすぎます', body: 'ファイルのサイズは50MB未満にしてください' },
  zh: { title: '文件过大', body: '文件大小必须小于 50MB' },
  ru: { title: 'Файл слишком большой', body: 'Размер файла должен быть меньше 50 МБ' },
  de: { title: 'Datei zu groß', body: 'Dateien müssen kleiner als 50 MB sein' },
  pt: { title: 'Arquivo muito grande', body: 'Os arquivos devem ter menos de 50 MB' },
  hi: { title: 'फ़ाइल बहुत बड़ी है', body: 'फ़ाइलों का आकार 50MB से कम होना चाहिए' },
  id: { title: 'File Terlalu Besar', body: 'Ukuran file harus kurang dari 50 MB' },
  he: { title: 'הקובץ גדול מדי', body: 'גודל הקבצים חייב להיות קטן מ-50MB' },
  ko: { title: '파일이 너무 큼', body: '파일 크기는 50MB 미만이어야 합니다' },
  it: { title: 'File troppo grande', body: 'I file devono avere dimensioni inferiori a 50 MB' },
  ar: { title: 'الملف كبير جدًا', body: 'يجب أن يكون حجم الملفات أقل من 50 ميغابايت' },
};

/** Vocabulary that nothing here uses: keep it, but build nothing for it. */
export const missingFileMessages: MessageTable<TitleAndBody> = {
  en: { title: 'File does not exist', body: 'The file you tried to pick does not exist' },
  es: { title: 'El archivo no existe', body: 'El archivo que intentaste elegir no existe' },
  fr: {
    title: 'Le fichier n’existe pas',
    body: 'Le fichier que vous avez essayé de choisir n’existe pas',
  },
  ja: { title: 'ファイルが存在しません', body: '選択しようとしたファイルは存在しません' },
  zh: { title: '文件不存在', body: '您尝试选择的文件不存在' },
  ru: { title: 'Файл не существует', body: 'Файл, который вы пытались выбрать, не существует' },
  de: {
    title: 'Datei existiert nicht',
    body: 'Die Datei, die du auswählen wolltest, existiert nicht',
  },
  pt: { title: 'O arquivo não existe', body: 'O arquivo que você tentou escolher não existe' },
  hi: {
    title: 'फ़ाइल मौजूद नहीं है',
    body: 'आपने जिस फ़ाइल को चुनने की कोशिश की, वह मौजूद नहीं है',
  },
  id: { title: 'File tidak ada', body: 'File yang Anda coba pilih tidak ada' },
  he: { title: 'הקובץ אינו קיים', body: 'הקובץ שניסית לבחור אינו קיים' },
  ko: { title: '파일이 존재하지 않음', body: '선택하려는 파일이 존재하지 않습니다' },
  it: { title: 'Il file non esiste', body: 'Il file che hai cercato di scegliere non esiste' },
  ar: { title: 'الملف غير موجود', body: 'الملف الذي حاولت اختياره غير موجود' },
};
