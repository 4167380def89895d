/** A draft: the owner supplies the final wording. */
export const privacyNotice = `DRAFT: the owner replaces this text before the app is published.


This privacy notice for [company name] ("we", "us" or "our") describes how and why we collect, store, use and share your information when you use Roving Plates, the app with which food trucks and food stands tell where they are open, and with which hungry people find them.


If you do not agree with what is written here, please do not use the app. If you have questions, write to us at [support e-mail].


SUMMARY OF KEY POINTS


This summary gives the key points of our privacy notice. You find more about each of them in the sections below.


What personal information do we process? What you enter when you sign up and use the app: names, an e-mail address, a state, and for vendors a phone number, photos and the places where they sell.

Do we process sensitive personal information? No. We do not ask for any.

Do we receive information from third parties? Only addresses of places that you search for.

How do we process your information? To run the app, to show vendors to customers, to send notifications that you asked for, and to keep accounts safe.

With whom do we share your information? What vendors publish is visible to everybody who opens the app. The services that store data and deliver notifications for us process it on our behalf. We sell nothing.

How do we keep your information safe? Passwords are never stored in readable form, and the connection between the app and our services is encrypted. No system can be guaranteed to be secure at all times.

What are your rights? Depending on where you live, you may see, correct or delete what we hold about you.

How do you exercise your rights? In the settings of the app, where you can change your details and delete your account, or by writing to us.

Do you want to learn more? Read the notice in full.


1. WHAT INFORMATION DO WE COLLECT?


In short: we collect what you give us, and your location if you allow it.

Customers give us their first and last name, an e-mail address, a password, their state and the distance that they would travel for a meal.
Vendors give us an e-mail address, a password, the name of their truck or stand, a phone number, a city and a state, their cuisine, and photos.
Both may write reviews, follow vendors, or publish photos and scheduled spots.

With your permission the app reads the location of your device, to show what is near you or to let a vendor share the current spot. You can withdraw the permission in the settings of your device.

With your permission we send notifications to your device. You can turn them off in the settings of your device.


2. HOW DO WE PROCESS YOUR INFORMATION?


In short: we process your information to provide the app and to keep it safe.

To create your account and to keep you signed in.
To show open vendors and scheduled spots near a place.
To tell followers that a vendor has opened or has scheduled a new spot.
To answer your questions.
To find out which parts of the app are used, so that we can improve them.


3. WHEN AND WITH WHOM DO WE SHARE YOUR INFORMATION?


In short: only as described here.

The name, the photos, the phone number, the cuisine, the current place and the scheduled spots of a vendor are public within the app. So are reviews, together with the name of the person who wrote them.
Companies that host our data, deliver notifications or provide maps process information on our behalf and under contract.
If the business is sold, your information may be transferred to its new owner, who is bound by this notice.


4. WHAT IS OUR POSITION ON OTHER WEBSITES?


In short: we are not responsible for what others do with your information.

The app opens navigation apps and websites that are not ours. What you enter there is governed by their own notices.


5. HOW LONG DO WE KEEP YOUR INFORMATION?


In short: as long as you have an account.

When you delete your account in the settings, we delete your record and what belongs to it, unless the law requires us to keep it.


6. HOW DO WE KEEP YOUR INFORMATION SAFE?


In short: by technical and organisational measures that fit the risk.

No transmission over the internet can be guaranteed to be secure. Please use the app on a device that you trust, and choose a password that you use nowhere else.


7. DO WE COLLECT INFORMATION FROM MINORS?


In short: no.

The app is not meant for people under 18 years of age. If you learn that a child has given us information, please write to us, and we delete it.


8. WHAT ARE YOUR PRIVACY RIGHTS?


In short: you may review, change or close your account at any time.

You can change your details and delete your account in the settings of the app. You can withdraw a permission in the settings of your device. This does not affect what was done before.


9. CONTROLS FOR DO-NOT-TRACK FEATURES


Some browsers can signal that you do not want to be tracked. There is no agreed standard for such signals yet, so we do not respond to them.


10. DO CALIFORNIA RESIDENTS HAVE SPECIFIC PRIVACY RIGHTS?


In short: yes.

Residents of California may ask which categories of information we have collected, and with whom they were shared:

Category\tExamples\tCollected
Identifiers\tName, e-mail address, phone number\tYes
Location data\tLocation of the device, with permission\tYes
Photos\tPictures that vendors upload\tYes
Biometric data\tFingerprints, voice\tNo

We have not sold personal information, and we will not sell it. We do not treat you differently because you use your rights.


11. DO VIRGINIA RESIDENTS HAVE SPECIFIC PRIVACY RIGHTS?


In short: yes.

Residents of Virginia may ask whether we process their information, have it corrected or deleted, and receive a copy. If we decline a request, you may appeal by writing to us, and we answer within 60 days.


12. DO WE UPDATE THIS NOTICE?


In short: yes, when the app or the law changes.

The date at the top of this screen tells when the notice was last revised.


13. HOW CAN YOU CONTACT US ABOUT THIS NOTICE?


Write to [support e-mail] or to [company name], [postal address].`;
